/*
 * Decodes one key attribute, telling its constructor arguments apart by type rather than by
 * position: text is the key's name, a number its options.
 */
using Microsoft.CodeAnalysis;

namespace Solvane.GameModel.Generators;

/// <summary>One key of a document and how it is read.</summary>
internal sealed class KeyModel
{
    public KeyModel(AttributeData attribute, string field)
    {
        // The field's name stands unless the attribute gives another.
        Name = field;
        foreach (TypedConstant argument in attribute.ConstructorArguments)
        {
            // Roslyn hands over an enum argument as its underlying number, hence the test for int.
            if (argument.Value is string name)
                Name = name;
            else if (argument.Value is int options)
                Options = (KeyOptions)options;
        }
        Sets = attribute.Named("Sets") as string;
        Each = attribute.Named("Each") as string;
        Then = attribute.Named("Then") as string;
        Read = attribute.Named("Read") as string;
    }

    public string Name { get; }

    public KeyOptions Options { get; }

    public string? Sets { get; }

    public string? Each { get; }

    public string? Then { get; }

    public string? Read { get; }

    /// <summary>
    /// With several options combined, one match is enough.
    /// </summary>
    public bool Has(KeyOptions option) => (Options & option) != 0;
}
