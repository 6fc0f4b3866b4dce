using System.Collections.Concurrent;

namespace Solvane.LocalServer.World;

/// <summary>The public profiles of players who were looked at, made anew when a player has changed. All threads may ask.</summary>
internal sealed class PublicProfiles
{
    private readonly ConcurrentDictionary<long, Known> known = new();

    /// <summary>Null for a player who does not exist. The document is shared: it must not be changed.</summary>
    public JsonData? Find(StoreChange store, long player) => Remember(store, player)?.Profile;

    /// <summary>A profile for a list, to which more can be added, and when the player's privileges end.</summary>
    public (JsonData Profile, long PrivilegesEnd)? Copy(StoreChange store, long player) =>
        Remember(store, player) is { } last ? (PublicProfile.Copy(last.Profile), last.PrivilegesEnd) : null;

    /// <summary>
    /// Whether a fallen hero has recovered since somebody visited the player. By what is stored they still lie in the hospital.
    /// </summary>
    public bool HidesHero(StoreChange store, long player) => Remember(store, player)?.HeroReturn <= store.Now;

    private Known? Remember(StoreChange store, long player)
    {
        if (store.People.FindVersion(player) is not { } version)
            return null;
        if (!known.TryGetValue(player, out Known? last) || last.Version != version)
        {
            JsonData document = store.Documents.Read(WireWords.Player, player)!;
            known[player] = last = new Known(
                version, PublicProfile.Of(document), FullProfile.FindPrivilegesEnd(document), FullProfile.FindHeroReturn(document));
        }

        return last;
    }

    private sealed record Known(long Version, JsonData Profile, long PrivilegesEnd, long? HeroReturn);
}
