/*
 * Turns templates into runtime records on demand and keeps the results by subtype. A lookup tries
 * the dictionary, then fetches the template from the manager given to Init, then converts it with
 * the creator registered for its type. Failures return null and are not stored, so a later call
 * tries again.
 */
using System.Collections.Concurrent;

namespace Solvane.GameModel.Data;

/// <summary>One shared runtime record for each template, for those who need no copy of their own.</summary>
public class GameInstanceCache<TInstance, TMold> : IDataCache
    where TInstance : GameData
    where TMold : JsonGameMold, new()
{
    // The loading thread looks things up, too.
    private readonly ConcurrentDictionary<string, TInstance> instances = new(StringComparer.Ordinal);
    /// <summary>
    /// Null until Init; a lookup before that logs an error and returns null.
    /// </summary>
    private MoldManager? moldManager;

    public virtual void Init(MoldManager moldManager, MoldManager? clientMoldManager) => this.moldManager = moldManager;

    public virtual void Clear() => instances.Clear();

    public TInstance? GetCachedInstance(string subtype)
    {
        if (instances.TryGetValue(subtype, out TInstance? known))
            return known;
        if (moldManager?.GetMold<TMold>(subtype) is not { } mold)
        {
            FrameworkLogger.Error("Unable to get instance for subtype: " + subtype);
            return null;
        }
        if (StaticMoldManager.Instance.GetMoldCreator(mold.type) is not { } creator)
        {
            FrameworkLogger.Error("Unable to get creator for type: " + mold.type);
            return null;
        }
        // Two threads may convert the same template at once; GetOrAdd makes both return the record
        // stored first. A record of another type gives null.
        return creator.Convert(mold) is TInstance instance ? instances.GetOrAdd(subtype, instance) : null;
    }
}
