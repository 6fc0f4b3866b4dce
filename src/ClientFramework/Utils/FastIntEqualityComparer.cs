namespace Solvane.ClientFramework.Utils;

/// <summary>Compares whole numbers by themselves.</summary>
public sealed class FastIntEqualityComparer : EqualityComparer<int>
{
    public static readonly FastIntEqualityComparer Instance = new();

    public override bool Equals(int x, int y) => x == y;

    public override int GetHashCode(int obj) => obj;
}
