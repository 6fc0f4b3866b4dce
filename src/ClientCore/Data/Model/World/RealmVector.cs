namespace Solvane.ClientCore.Data;

/// <summary>A tile of a realm.</summary>
public sealed class RealmVector
{
    public int x;
    public int y;
}

/// <inheritdoc cref="RealmVector"/>
public readonly record struct RealmVectorStruct(int x, int y)
{
    public static readonly RealmVectorStruct Invalid = new(-1, -1);
}
