namespace Solvane.LocalServer.World;

/// <summary>Who lives in a realm, as others may know it.</summary>
internal static class RealmPeople
{
    private const int CitiesOfEachBracket = 50;
    private const int DaysUntilEstablished = 60;
    private const int DaysUntilVeteran = 365;

    public static IEnumerable<JsonData> Find(StoreChange store, long realm, Predicate<JsonData> isWanted) =>
        ReadAll(store, realm).Where(player => isWanted(player)).Select(PublicProfile.Of);

    public static IEnumerable<JsonData> ReadAll(StoreChange store, long realm) =>
        store.Documents.ReadAll(WireWords.Player).Select(one => one.Document)
            .Where(player => player["realm"] is { } uid && (long)uid == realm);

    /// <summary>A realm's document with what players look at before they move there.</summary>
    public static JsonData Introduce(StoreChange store, GameDesign design, JsonData realm)
    {
        string leaderTitle = ServerConfigKeys.MothershipLeaderTitle.Read(design.Config);
        long uid = (long)realm[WireWords.Uid];
        JsonData[] people = [.. ReadAll(store, uid)];
        long days = (store.Now - (long)realm["start_ts"]) / CommonTimeUtils.SecondsPerDay;
        realm["_age"] = (int)(days >= DaysUntilVeteran ? RealmAge.Veteran
            : days >= DaysUntilEstablished ? RealmAge.Established
            : RealmAge.New);
        realm["_population"] = Math.Min(people.Length / CitiesOfEachBracket, (int)RealmPopulation.VeryHigh);
        if (people.MaxBy(StoredPlayer.GetPower) is { } strongest)
            realm["_top_player"] = Name(strongest);
        if (Array.Find(people, player => player.GetTitle() == leaderTitle) is { } leader)
            realm["_leader"] = Name(leader);
        if (people.Where(player => player.HasAlliance()).GroupBy(player => player.GetAlliance())
                .MaxBy(members => members.Sum(StoredPlayer.GetPower)) is { } alliance)
            realm["_top_alliance"] = Alliances.Describe(store, alliance.Key);
        return realm;
    }

    private static JsonData Name(JsonData player) => PublicProfile.Pick(player, ["subtype", WireWords.Uid, "name"]);
}
