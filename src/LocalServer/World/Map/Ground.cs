namespace Solvane.LocalServer.World;

/// <summary>
/// Whose ground the tiles of a realm are. An alliance holds what lies around its nodes, and wins or loses more of it tile by tile.
/// </summary>
internal sealed class Ground(StoreChange store, RealmNews news)
{
    /// <summary>How much it takes to win the whole tile: free ground asks for 1000, what others hold for up to twice as much.</summary>
    public int GetResistance(long realm, int x, int y, long alliance) => Resist(At(realm, x, y), alliance);

    /// <summary>The alliance whose ground a tile is; 0 for nobody's.</summary>
    public long GetOwner(long realm, int x, int y) => At(realm, x, y).Owner;

    /// <summary>The alliance at a tile, and how firmly it holds it.</summary>
    public Hold At(long realm, int x, int y) => store.Ground.At(realm, x, y)
        ?? (NodeGround.FindHolder(store, realm, x, y) is { } node
            ? new Hold(realm, x, y, -node.Owner, Hold.Whole)
            : new Hold(realm, x, y, 0, 0));

    /// <summary>An alliance wins so much of a tile. Those who watch the realm see it when the tile changes hands.</summary>
    /// <returns>How much is left to win.</returns>
    public int Win(long realm, int x, int y, long alliance, int points)
    {
        Hold before = At(realm, x, y);
        int left = Math.Max(0, Resist(before, alliance) - points);
        Hold after = left < Hold.Whole
            ? before with { Alliance = alliance, Strength = Hold.Whole - left }
            : before with { Strength = left - Hold.Whole };
        store.Ground.Write(after);
        if (after.Owner != before.Owner)
            news.TellGround(realm, x, y);
        return left;
    }

    private static int Resist(Hold hold, long alliance) => hold.Alliance == alliance
        ? Hold.Whole - hold.Strength
        : Hold.Whole + hold.Strength;
}
