namespace Solvane.GameModel.Data;

/// <summary>The kind of value that a key holds.</summary>
public enum JsonConstraintType
{
    None = 0,
    Bool = 1,
    Float = 2,
    Int = 3,
    Long = 4,
    String = 5,
    Array = 6,
    Document = 7,
    Counter = 8,
    Language = 9,
    UniqueId = 10,
    UnixTime = 11,
}

/// <summary>How the server treats a value.</summary>
public enum JsonConstraintDataType
{
    Default = 0,
    Dynamic = 1,
    Cached = 2,
    Secret = 3,
}
