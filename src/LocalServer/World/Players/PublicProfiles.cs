using System.Collections.Concurrent;

namespace Solvane.LocalServer.World;

/// <summary>The public profiles of players who were looked at, made anew when a player has changed. All threads may ask.</summary>
internal sealed class PublicProfiles
{
    private readonly ConcurrentDictionary<long, (long Version, JsonData Profile)> known = new();

    /// <summary>Null for a player who does not exist. The document is shared: it must not be changed.</summary>
    public JsonData? Find(StoreChange store, long player)
    {
        if (store.People.FindVersion(player) is not { } version)
            return null;
        if (!known.TryGetValue(player, out var last) || last.Version != version)
            known[player] = last = (version, PublicProfile.Of(store.Documents.Read(WireWords.Player, player)!));
        return last.Profile;
    }
}
