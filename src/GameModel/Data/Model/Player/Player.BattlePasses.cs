using System.Globalization;

namespace Solvane.GameModel.Data;

public partial class Player
{
    [From("battle_pass_contrib")] public readonly List<BattlePassContrib> battlePassContrib = [];
    [From("_battle_passes")] public BattlePasses? battlePasses;

    /// <summary>The player's part in those that are gone goes with them.</summary>
    public void SetBattlePasses(BattlePasses? passes)
    {
        battlePasses = passes;
        if (passes != null)
            battlePassContrib.RemoveAll(one => passes.GetBattlePass(one.BattlePass) == null);
        Raise(new BattlePassEventArgs(null, BattlePassEventType.Reloaded));
    }

    public IReadOnlyList<BattlePass>? GetActiveBattlePasses() => battlePasses?.activeBattlePasses;

    public IReadOnlyList<BattlePass>? GetPastBattlePasses() => battlePasses?.pastBattlePasses;

    public BattlePass? GetActiveBattlePass(long battlePassUid) =>
        battlePasses?.activeBattlePasses.Find(pass => pass.UniqueId == battlePassUid);

    public BattlePass? GetPastBattlePass(long battlePassUid) => battlePasses?.pastBattlePasses.Find(pass => pass.UniqueId == battlePassUid);

    public BattlePass? GetBattlePass(long battlePassUid) => battlePasses?.GetBattlePass(battlePassUid);

    /// <summary>
    /// A pass that has just started is still among those to come until the lists are asked for again, and goes before the one that is over.
    /// </summary>
    public IEnumerable<BattlePass> GetRunningBattlePasses() => battlePasses == null
        ? []
        : battlePasses.futureBattlePasses.Where(pass => pass.IsActive()).Concat(battlePasses.activeBattlePasses);

    /// <summary>The player's part in a battle pass; it begins with the first look at a running one.</summary>
    public BattlePassContrib? GetBattlePassContrib(long battlePassUid)
    {
        if (battlePassContrib.Find(one => one.BattlePass == battlePassUid) is { } known)
            return known;
        if (GetRunningBattlePasses().FirstOrDefault(one => one.UniqueId == battlePassUid) is not { } pass || !TakesPoints(pass))
            return null;
        var contrib = BattlePassContrib.Create(battlePassUid);
        battlePassContrib.Add(contrib);
        return contrib;
    }

    public void AddBattlePassPoints(long points)
    {
        foreach (BattlePass pass in GetRunningBattlePasses())
            GetBattlePassContrib(pass.UniqueId);
        foreach (BattlePassContrib contrib in battlePassContrib)
        {
            if (GetBattlePass(contrib.BattlePass) is not { } pass || !TakesPoints(pass))
                continue;
            int before = BattlePassUtils.GetCurrentTierIndex(pass, contrib);
            contrib.Points += points;
            int after = BattlePassUtils.GetCurrentTierIndex(pass, contrib);
            Raise(after == before
                ? new BattlePassEventArgs(pass, BattlePassEventType.PointsAdded)
                : new BattlePassTierUnlockedEventArgs(pass, points, after, before));
        }
    }

    /// <summary>Opens the second track of a battle pass.</summary>
    /// <param name="subtype">Which kind, of which one runs; or the number of one that was paid for in time, and may be over by now.</param>
    public BattlePass? GrantBattlePassPremium(string subtype)
    {
        long uid = long.TryParse(subtype, CultureInfo.InvariantCulture, out long number) ? number : 0;
        IEnumerable<BattlePass?> running = GetRunningBattlePasses().Where(pass => uid > 0 || pass.subtype == subtype);
        foreach (BattlePass pass in running.Prepend(GetBattlePass(uid)).OfType<BattlePass>())
        {
            if (GetBattlePassContrib(pass.UniqueId) is not { } contrib)
                continue;
            contrib.Premium = true;
            return pass;
        }
        LogUtils.LogWarning($"Tried to grant premium to a battlepass that isnt active (Subtype: {subtype})");
        return null;
    }

    // The last second still counts.
    private static bool TakesPoints(BattlePass pass) => pass.EndTime >= TimerManager.GetServerTimeSeconds();

    private static void Raise(BattlePassEventArgs args) => SharedPlayerUtils.Raise(hub => hub.InvokeBattlePassEvent(args));
}
