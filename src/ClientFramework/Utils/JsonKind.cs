namespace Solvane.ClientFramework.Utils;

/// <summary>
/// What a <see cref="JsonData"/> holds. Whole numbers are <see cref="Int"/> where 32 bits hold them, else <see cref="Long"/>;
/// numbers written with a fraction or exponent are <see cref="Double"/>.
/// </summary>
public enum JsonKind : byte
{
    None,
    Object,
    Array,
    String,
    Int,
    Long,
    Double,
    Boolean,
}
