namespace Solvane.GameModel.Data;

/// <summary>How a document reads a key.</summary>
[Flags]
public enum KeyOptions
{
    /// <summary>A value of another kind fails the key, which then keeps its value.</summary>
    Strict = 0,

    /// <summary>A value of another kind reads as -1, false or null.</summary>
    Lenient = 1,

    /// <summary>Without the warning about a value of another kind.</summary>
    Quiet = 2,

    /// <summary>JSON null is a null text.</summary>
    OrNull = 4,

    /// <summary>JSON null leaves the value as it was.</summary>
    SkipNull = 8,

    /// <summary>Equal texts share one string.</summary>
    Interned = 16,

    /// <summary>A 64-bit field that takes the low 32 bits only.</summary>
    Narrow = 32,

    /// <summary>Nested documents are live data even inside a template.</summary>
    Live = 64,

    /// <summary>Inside a template the key sets null.</summary>
    NullInTemplate = 128,

    /// <summary>Inside a template the key is not read.</summary>
    LiveOnly = 256,

    /// <summary>A reference may carry a quantity.</summary>
    Quantifiable = 512,

    /// <summary>A reference may carry a level.</summary>
    Levelable = 1024,

    /// <summary>A list without documents is empty, not null.</summary>
    EmptyList = 2048,
}
