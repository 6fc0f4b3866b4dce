using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Solvane.GameModel.Generators;

internal static class Symbols
{
    public static AttributeData? Attribute(ISymbol symbol, string name) =>
        symbol.GetAttributes().FirstOrDefault(one => one.AttributeClass?.Name == name);

    public static object? Named(this AttributeData attribute, string name) =>
        attribute.NamedArguments.FirstOrDefault(one => one.Key == name).Value.Value;

    public static string Identifier(string name) => SyntaxFacts.GetKeywordKind(name) == SyntaxKind.None ? name : "@" + name;

    /// <summary>The type as generated code writes it, without the mark of a nullable reference.</summary>
    public static string Code(this ITypeSymbol type) =>
        type.WithNullableAnnotation(NullableAnnotation.NotAnnotated).ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);

    public static bool DerivesFrom(this ITypeSymbol type, string name)
    {
        for (ITypeSymbol? at = type; at != null; at = at.BaseType)
        {
            if (at.Name == name)
                return true;
        }
        return false;
    }

    /// <summary>The type arguments of a generic class of this name, or none.</summary>
    public static ITypeSymbol? Argument(this ITypeSymbol type, string name) =>
        type is INamedTypeSymbol { TypeArguments.Length: > 0 } generic && generic.Name == name ? generic.TypeArguments[0] : null;
}
