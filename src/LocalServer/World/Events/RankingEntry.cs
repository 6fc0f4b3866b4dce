/*
 * Turns a player's public profile or an alliance's description into a ranking row by adding
 * subtype, points and place.
 */
namespace Solvane.LocalServer.World;

/// <summary>Writes an entry of a ranking as clients read it.</summary>
internal static class RankingEntry
{
    /// <summary>
    /// Needs a profile for this uid, since a missing one throws here, whereas OfAlliance returns
    /// null.
    /// </summary>
    public static JsonData OfPlayer(StoreChange store, PublicProfiles profiles, JsonData player, long points, int place) =>
        Rank(profiles.Copy(store, (long)player[WireWords.Uid])!.Value.Profile, WireWords.Player, points, place);

    public static JsonData? OfAlliance(StoreChange store, long alliance, long points, int place) =>
        AllianceRegister.Describe(store, alliance) is { } entry ? Rank(entry, WireWords.Alliance, points, place) : null;

    /// <summary>
    /// Writes into the entry it receives and returns that same object.
    /// </summary>
    private static JsonData Rank(JsonData entry, string subtype, long points, int place)
    {
        (entry[WireWords.Subtype], entry["_points"], entry["_position"]) = (subtype, points, place);
        return entry;
    }
}
