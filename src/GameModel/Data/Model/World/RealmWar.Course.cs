namespace Solvane.GameModel.Data;

/// <content>The course of the war, and who has won it.</content>
public partial class RealmWar
{
    public bool IsActive() => TimerManager.GetServerTimeSeconds() is var now && StartTime <= now && now < EndTime;

    /// <summary>What the target counts now; null when it counts as ever.</summary>
    public ActiveSubtype? GetActiveSubtype(string targetSubtype)
    {
        long seconds = TimerManager.GetServerTimeSeconds() - StartTime;
        return activeSubtypes.Find(one => one.TargetSubtype == targetSubtype && one.IsActive(seconds));
    }

    /// <summary>The realm with the most points; null while several share them.</summary>
    public AssignedRealm? GetWinningRealm()
    {
        AssignedRealm? best = null;
        bool isShared = false;
        foreach (AssignedRealm realm in assignedRealms)
        {
            if (best == null || realm.Points > best.Points)
                (best, isShared) = (realm, false);
            else
                isShared |= realm.Points == best.Points;
        }
        return isShared ? null : best;
    }

    public bool IsWinner(long homeRealm) => Resolved && GetWinningRealm()?.Realm == homeRealm;

    public bool IsHostileRealm(long realmUid) => IsHostileRealm(Player.GetCurrentPlayer(), realmUid);

    /// <summary>Whether the realm takes part and is not the player's own.</summary>
    public bool IsHostileRealm(IPlayer? player, long realmUid) =>
        realmUid != player?.GetHomeRealmUid() && assignedRealms.Exists(one => one.Realm == realmUid);
}
