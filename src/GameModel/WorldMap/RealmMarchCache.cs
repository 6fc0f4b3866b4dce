namespace Solvane.GameModel.WorldMap;

/// <summary>Other players' marches in a realm; the signed-in player's own are looked for with the player.</summary>
public sealed class RealmMarchCache(long realmUid)
{
    private readonly List<RealmMarch> marches = [];

    public void AddMarches(IReadOnlyList<Player>? players)
    {
        foreach (Player player in players ?? [])
        {
            foreach (March march in player.marches)
                AddMarch(new RealmMarch(player, march));
        }
    }

    /// <summary>Takes the place of what was known of the same march; one that is not on its way any more is left out.</summary>
    public void AddMarch(RealmMarch realmMarch)
    {
        March march = realmMarch.march;
        if (march.Stage == MarchStage.Staging || (march.Stage == MarchStage.Returning && march.IsStageComplete()))
            return;
        RemoveMarch(realmMarch.player.UniqueId, march.Id);
        marches.Add(realmMarch);
    }

    /// <summary>Takes over what is told of a player now, who may have another name or alliance than when the march set out.</summary>
    public void SetOwner(Player owner)
    {
        for (int i = 0; i < marches.Count; i++)
        {
            if (marches[i].player.UniqueId != owner.UniqueId)
                continue;
            marches[i] = marches[i] with { player = owner };
            marches[i].march.owner = owner;
        }
    }

    public RealmMarch? GetMarch(Player player, March march) =>
        player == Player.GetCurrentPlayer() && player.GetMarch(march.Id) is { } own
            ? new RealmMarch(player, own)
            : marches.Find(one => one.player.UniqueId == player.UniqueId && (one.march == march || one.march.Id == march.Id));

    public RealmMarch? GetMarchByDestination(int x, int y, MarchStage stage)
    {
        return Player.GetCurrentPlayer() is { } player && player.GetRealmUid() == realmUid && player.marches.Find(IsThere) is { } own
            ? new RealmMarch(player, own)
            : marches.Find(one => IsThere(one.march));

        bool IsThere(March march) => march.DestinationX == x && march.DestinationY == y && march.Stage == stage;
    }

    public RealmMarch? GetMarchByAlliance(long allianceUid) => marches.Find(one => one.march.AllianceUid == allianceUid);

    public RealmMarch? RemoveMarch(long playerUid, long marchId)
    {
        RealmMarch? removed = marches.Find(one => one.player.UniqueId == playerUid && one.march.Id == marchId);
        if (removed != null)
            marches.Remove(removed);
        return removed;
    }

    /// <summary>Forgets marches whose way leads through a grid, and which were not there any more when it was asked for.</summary>
    public void ForgetGone(RealmGridData grid)
    {
        marches.RemoveAll(one => one.march.StageStartTime < grid.requestTime
            && TileArea.Between(one.march.StartX, one.march.StartY, one.march.DestinationX, one.march.DestinationY).Any(IsIn)
            && grid.GetPlayerById(one.player.UniqueId)?.GetMarch(one.march.Id) == null);

        bool IsIn((int X, int Y) tile) => SharedRealmDefines.GetGrid(tile.X, tile.Y) == new RealmVectorStruct(grid.x, grid.y);
    }

    public void Clear() => marches.Clear();
}
