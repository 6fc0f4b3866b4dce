/*
 * Reads the realm ids: GetRealmUid takes the one in realmUID, GetHomeRealmUid the separate
 * HomeRealm value.
 */
namespace Solvane.ClientCore.Data;

public partial class Player
{
    public long GetRealmUid() => realmUID.GetUniqueId();

    public long GetHomeRealmUid() => HomeRealm;

    public void UpdateCachedRealms() => throw new NotImplementedException();

    public bool IsInvader() => throw new NotImplementedException();

    public bool CanCaptureTerritory() => throw new NotImplementedException();
}
