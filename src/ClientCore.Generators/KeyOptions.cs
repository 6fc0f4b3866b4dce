namespace Solvane.ClientCore.Generators;

/// <summary>The same values as the client core's options of a key.</summary>
[Flags]
internal enum KeyOptions
{
    Strict = 0,
    Lenient = 1,
    Quiet = 2,
    OrNull = 4,
    SkipNull = 8,
    Interned = 16,
    Narrow = 32,
    Live = 64,
    NullInTemplate = 128,
    LiveOnly = 256,
    Quantifiable = 512,
    Levelable = 1024,
    EmptyList = 2048,
}
