/*
 * Gives views of the people in a realm, read from the player table and the stored documents. The
 * reading methods return lazy sequences or whole documents, and the landmark search passes each
 * player through PublicProfile first. Introduce stands apart: it adds derived fields to a realm's
 * document, using Name to shorten the players it mentions.
 */
namespace Solvane.LocalServer.World;

/// <summary>The players who live in a realm, as others may know them.</summary>
internal static class RealmPeople
{
    private const int CitiesOfEachBracket = 50;
    private const int DaysUntilEstablished = 60;
    private const int DaysUntilVeteran = 365;
    private const string Landmark = "capturable";

    /// <summary>Those with a city on a landmark.</summary>
    public static IEnumerable<JsonData> FindOnLandmarks(StoreChange store, long realm) =>
        store.People.ListDeeds(realm, mention: Landmark).Where(player => player["cities"]!.Items.Any(city => city![Landmark] != null))
            .Select(player => PublicProfile.Of(store.Documents.Read(WireWords.Player, (long)player[WireWords.Uid])!));

    public static IEnumerable<JsonData> ReadAll(StoreChange store, long realm) =>
        store.Documents.FindInRealm(realm).Select(one => one.Document);

    /// <summary>Those with a title. There are few of them, however many live there.</summary>
    public static IEnumerable<JsonData> ReadTitled(StoreChange store, long realm) =>
        store.People.FindTitled(realm).Select(player => store.Documents.Read(WireWords.Player, player)!);

    /// <summary>A realm's document with what players look at before they move there.</summary>
    public static JsonData Introduce(StoreChange store, GameDesign design, JsonData realm)
    {
        string leaderTitle = ServerConfigKeys.MothershipLeaderTitle.Read(design.Config);
        long uid = (long)realm[WireWords.Uid];
        // Division drops the part of a day, so a realm 59 days and 23 hours old counts 59 and is
        // still New; at 60 it is Established, at 365 Veteran.
        long days = (store.Now - (long)realm["start_ts"]) / CommonTimeUtils.SecondsPerDay;
        realm["_age"] = (int)(days >= DaysUntilVeteran ? RealmAge.Veteran
            : days >= DaysUntilEstablished ? RealmAge.Established
            : RealmAge.New);
        // Integer division again: a count of 49 gives 0, 50 gives 1, and large counts stop at
        // VeryHigh.
        realm["_population"] = Math.Min(store.People.Count(uid) / CitiesOfEachBracket, (int)RealmPopulation.VeryHigh);
        if (store.People.FindStrongest(uid) is { } strongest)
            realm["_top_player"] = Name(store, strongest);
        // Without a configured title, or with nobody holding it, the field is not set. Of several
        // holders the first is taken.
        if (leaderTitle != null && store.People.FindTitled(uid, leaderTitle) is [var leader, ..])
            realm["_leader"] = Name(store, leader);
        if (store.People.FindStrongestAlliance(uid) is { } alliance)
            realm["_top_alliance"] = AllianceRegister.DescribeToAll(store, alliance);
        // This is the caller's own object, changed in place; nothing is written to the store here.
        return realm;
    }

    private static JsonData Name(StoreChange store, long player) =>
        PublicProfile.Pick(store.Documents.Read(WireWords.Player, player)!, ["subtype", WireWords.Uid, "name", "_alliance_tag"]);
}
