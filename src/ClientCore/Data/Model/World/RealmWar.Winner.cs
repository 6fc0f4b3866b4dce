namespace Solvane.ClientCore.Data;

/// <content>Who has won the war.</content>
public partial class RealmWar
{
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
}
