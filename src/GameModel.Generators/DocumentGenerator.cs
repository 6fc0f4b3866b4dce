/*
 * Registers two outputs: a class marked with the document attribute becomes a GeneratedDocument
 * that adds its own source, and the creators of all such classes go together into one table.
 */
using Microsoft.CodeAnalysis;

namespace Solvane.GameModel.Generators;

/// <summary>Writes the repetitive code of the game's documents and of the runtime records they convert to.</summary>
[Generator]
public sealed class DocumentGenerator : IIncrementalGenerator
{
    private const string Attribute = "Solvane.GameModel.Data.DocumentAttribute";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        IncrementalValuesProvider<GeneratedDocument> documents = context.SyntaxProvider.ForAttributeWithMetadataName(
            Attribute,
            static (_, _) => true,
            static (match, _) => GeneratedDocument.Of((INamedTypeSymbol)match.TargetSymbol));
        context.RegisterSourceOutput(documents, static (output, document) => document.AddTo(output));
        // Collect joins the creators into one array, so this fixed name is added once; adding the
        // same name twice would throw.
        context.RegisterSourceOutput(
            documents.Select(static (document, _) => document.Creator).Collect(),
            static (output, creators) => output.AddSource("MoldCreators.g.cs", CreatorTable.Write(creators)));
    }
}
