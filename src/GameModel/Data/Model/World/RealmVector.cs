/*
 * Holds a pair of coordinates in two forms: a class, which can be null, and a struct, which can be
 * added and subtracted. Both compare by value, so two pairs made separately with the same x and y
 * are equal.
 */
namespace Solvane.GameModel.Data;

/// <summary>A tile of a realm, or a grid.</summary>
public sealed record RealmVector(int x, int y)
{
    public override string ToString() => $"RealmVector [x={x}, y={y}]";
}

/// <inheritdoc cref="RealmVector"/>
public readonly record struct RealmVectorStruct(int x, int y)
{
    /// <summary>
    /// An ordinary value to the operators: adding (1, 1) to it gives (0, 0), so compare with it
    /// before calculating.
    /// </summary>
    public static readonly RealmVectorStruct Invalid = new(-1, -1);

    public static RealmVectorStruct operator +(RealmVectorStruct a, RealmVectorStruct b) => new(a.x + b.x, a.y + b.y);

    public static RealmVectorStruct operator -(RealmVectorStruct a, RealmVectorStruct b) => new(a.x - b.x, a.y - b.y);

    public override string ToString() => $"({x}, {y})";
}
