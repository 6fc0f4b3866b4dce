namespace Solvane.GameModel.WorldMap;

/// <summary>
/// Whose territory a tile is. Tiles that are alike share one; the tile of a single cell is a <see cref="TerritoryTileInstance"/>.
/// </summary>
public class TerritoryTile(long allianceUid, bool friendly, bool supply)
{
    /// <summary>Nobody can hold a tile more firmly. From half of it on, it is the ground of whoever holds it.</summary>
    public const int WholeHold = 1000;

    /// <summary>Nobody's.</summary>
    public static readonly TerritoryTile Empty = new(0, friendly: false, supply: false);

    protected long allianceUid = allianceUid;
    protected bool friendly = friendly;
    protected bool supply = supply;
    protected bool locked;

    public long GetAllianceUid() => allianceUid;

    /// <summary>Whether the owner can build on.</summary>
    public bool HasSupply() => supply;

    public bool IsLocked() => locked;

    public bool HasAlliance() => allianceUid > 0;

    public bool IsNeutral() => allianceUid < 1;

    public bool IsFriendlyTerritory() => friendly;

    public bool IsFriendlyTerritory(long otherAllianceUid) => otherAllianceUid >= 1 && otherAllianceUid == allianceUid;

    /// <summary>A copy for one cell alone.</summary>
    public TerritoryTileInstance ToInstance()
    {
        var instance = new TerritoryTileInstance(allianceUid, friendly, supply);
        instance.SetLocked(locked);
        return instance;
    }
}

public sealed class TerritoryTileInstance(long allianceUid, bool friendly, bool supply = true)
    : TerritoryTile(allianceUid, friendly, supply)
{
    public void SetLocked(bool value) => locked = value;

    public void SetSupply(bool value) => supply = value;

    public void SetAllianceUid(long value)
    {
        allianceUid = value;
        friendly = Player.GetCurrentPlayer() is { } player && player.GetAllianceUid() is >= 1 and var own && own == value;
    }
}
