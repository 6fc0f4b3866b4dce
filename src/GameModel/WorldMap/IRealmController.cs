namespace Solvane.GameModel.WorldMap;

/// <summary>Owns what the client knows of the realms.</summary>
public interface IRealmController
{
    /// <summary>What is known of the realm; a missing record is asked for on request.</summary>
    RealmCache GetRealmCache(long realmUid, bool autoRequestRealm);

    RealmRequestQueue GetRealmRequestQueue();
}
