namespace Solvane.GameModel.Data;

/// <content>The realm the player stands in, and the one it comes from.</content>
public partial class Player
{
    /// <summary>0 for a player that is in no realm.</summary>
    public long GetRealmUid() => realmUID.GetUniqueId();

    public long GetHomeRealmUid() => HomeRealm;

    /// <summary>Takes over what the client knows of both realms, after the city has moved.</summary>
    public void UpdateCachedRealms()
    {
        if (!realmUID.HasUniqueId())
        {
            (NetworkRealm, NetworkHomeRealm) = (null, null);
            return;
        }
        NetworkRealm = Update(NetworkRealm, GetRealmUid());
        NetworkHomeRealm = Update(NetworkHomeRealm, HomeRealm);
    }

    public bool IsInvader() => SharedPlayerUtils.GetServiceNoErrors<IPlayerService>()?.IsInvader(this) == true;

    /// <summary>Territory is fought for at home only.</summary>
    public bool CanCaptureTerritory() =>
        realmUID.HasUniqueId() && GetRealmUid() == HomeRealm && GetCachedRealm(HomeRealm) is { Shutdown: false };

    private static Realm? Update(Realm? known, long uid) => known?.UniqueId == uid ? known : GetCachedRealm(uid);

    private static Realm? GetCachedRealm(long uid) =>
        uid > 0 ? SharedPlayerUtils.GetRealmController()?.GetRealmCache(uid, autoRequestRealm: true).realm : null;
}
