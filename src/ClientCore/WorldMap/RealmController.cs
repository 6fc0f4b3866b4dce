/*
 * Hands out one RealmCache per realm uid, created empty on the first request and kept until
 * Dispose, so callers asking for the same uid share one object.
 */
namespace Solvane.ClientCore.WorldMap;

/// <inheritdoc/>
public partial class RealmController : IRealmController, IDisposable
{
    private readonly Dictionary<long, RealmCache> realms = [];

    public RealmCache GetRealmCache(long realmUid, bool autoRequestRealm)
    {
        if (realmUid < 1)
            LogUtils.LogError("Invalid Realm Uid provided: " + realmUid);
        if (!realms.TryGetValue(realmUid, out RealmCache? cache))
            realms[realmUid] = cache = new RealmCache();
        return cache;
    }

    public void Dispose() => realms.Clear();
}
