/*
 * Suppresses warnings about members that look unused or unset because only templates and
 * animations reach them. For each reported diagnostic it looks up the symbol declared at that
 * place. A symbol with the wired attribute is excused by the matching rule in forWired; a method
 * is excused from IDE0051 if its name turns up in an additional file or in a string in the code.
 */
using System.Collections.Immutable;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Solvane.Analysis;

/// <summary>Tells the compiler what it cannot see: templates set wired fields, and call private methods by their names.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class TemplateSuppressor : DiagnosticSuppressor
{
    private const string WiredAttribute = "Solvane.Engine.WiredAttribute";

    /// <summary>
    /// The warnings say never assigned, never used, could be readonly, unused private member and
    /// private member never read.
    /// </summary>
    private static readonly ImmutableArray<SuppressionDescriptor> forWired =
    [
        new("SLV001", "CS0649", "Templates set it."),
        new("SLV002", "CS0169", "Templates set it."),
        new("SLV003", "IDE0044", "Templates set it."),
        new("SLV004", "IDE0051", "Templates set it."),
        new("SLV005", "IDE0052", "Templates set it."),
    ];

    private static readonly SuppressionDescriptor forHandler = new("SLV006", "IDE0051", "Templates and animations call it.");

    /// <summary>
    /// Roslyn accepts only suppressions that are listed here, so a new descriptor must be added to
    /// this list too.
    /// </summary>
    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions => forWired.Add(forHandler);

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        foreach (Diagnostic diagnostic in context.ReportedDiagnostics)
        {
            // A diagnostic without a place in source has no declaration to look at.
            if (diagnostic.Location.SourceTree is not { } tree)
                continue;
            SyntaxNode node = tree.GetRoot(context.CancellationToken).FindNode(diagnostic.Location.SourceSpan);
            ISymbol? symbol = context.GetSemanticModel(tree).GetDeclaredSymbol(node, context.CancellationToken);
            if (symbol == null)
                continue;
            // Compares the attribute's full name as text, so the analyzer needs no reference to
            // the engine. The rule must have the diagnostic's own id, or Suppression.Create
            // throws.
            if (symbol.GetAttributes().Any(one => one.AttributeClass?.ToDisplayString() == WiredAttribute))
                context.ReportSuppression(
                    Suppression.Create(forWired.First(one => one.SuppressedDiagnosticId == diagnostic.Id), diagnostic));
            else if (symbol is IMethodSymbol && diagnostic.Id == forHandler.SuppressedDiagnosticId
                && (IsNamedInContent(context, symbol.Name) || IsNamedInCode(context, symbol.Name)))
                context.ReportSuppression(Suppression.Create(forHandler, diagnostic));
        }
    }

    /// <summary>Templates name the class too, and may pass something on; animations name the method alone.</summary>
    private static bool IsNamedInContent(SuppressionAnalysisContext context, string name)
    {
        // For a method Close this finds "Panel.Close(1)" and "Close", but not "CloseAll", since a
        // quote or bracket has to follow the name.
        var call = new Regex($"[.\"]{name}[\"(]");
        return context.Options.AdditionalFiles.Any(
            file => file.GetText(context.CancellationToken) is { } text && call.IsMatch(text.ToString()));
    }

    /// <summary>Tests have their templates in code.</summary>
    private static bool IsNamedInCode(SuppressionAnalysisContext context, string name)
    {
        // Only a quote may stand before the name here; a dot would also match ordinary calls such
        // as panel.Close().
        var call = new Regex($"\"{name}[\"(]");
        return context.Compilation.SyntaxTrees.Any(tree => call.IsMatch(tree.GetText(context.CancellationToken).ToString()));
    }
}
