namespace Solvane.ClientFramework.Utils;

/// <summary>What a <see cref="JsonTokenReader"/> stands on.</summary>
public enum JsonToken : byte
{
    None,
    ObjectStart,
    ObjectEnd,
    ArrayStart,
    ArrayEnd,
    Name,
    Text,
    Int,
    Long,
    Double,
    Bool,
    Null,
}
