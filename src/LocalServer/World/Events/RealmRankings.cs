using System.Diagnostics.CodeAnalysis;

namespace Solvane.LocalServer.World;

/// <summary>Ranks the players and alliances of a realm by what they have done. Who has done nothing has no place.</summary>
internal sealed class RealmRankings(StoreChange store, long realm)
{
    private const int MostResults = 100;
    private const int RankingsPerRealm = 100;
    private const string Weeks = "ranking_week";

    /// <summary>The plan to note all rankings as the next week begins.</summary>
    public const string WeekBegins = "ranking_week_begins";

    /// <summary>
    /// The counters that any ranking reads. The store keeps them beside the documents, so a further one needs a step of
    /// <see cref="StoreSchema"/> that fills "deeds" anew for all players.
    /// </summary>
    private static readonly HashSet<string> counters = [];

    private static readonly Dictionary<RealmTopListType, Func<JsonData, double>> players = new()
    {
        [RealmTopListType.PlayerPower] = PowerOf,
        [RealmTopListType.PlayerLocationsDefeated] = Count("defeated_locations"),
        [RealmTopListType.PlayerEnemyUnitsDefeated] = Count("units_killed"),
        [RealmTopListType.PlayerEnemyPowerDefeated] = Count("units_power_killed"),
        [RealmTopListType.PlayerCombatWinLossRatio] = Divide(Count("player_combat_victories"), Count("player_combat_losses")),
        [RealmTopListType.PlayerCombatWins] = Count("player_combat_victories"),
        [RealmTopListType.PlayerHuntsDefeated] = Count("hunt_locations"),
        [RealmTopListType.PlayerPlatinumTiers] = Count("challenge_earn_platinum_tier"),
        [RealmTopListType.PlayerGathered] = Count("currency_gathered"),
        [RealmTopListType.PlayerGearBought] = Count("items_category_gear_bought"),
        [RealmTopListType.PlayerHeroXpEarned] = Count("hero_xp_earned"),
        [RealmTopListType.PlayerHeldLandmark] = CountLandmarks,
        [RealmTopListType.PlayerCollectLocations] = Count("collected_locations"),
        [RealmTopListType.PlayerBattleChapterMissions] = CountChapterMissions,
        [RealmTopListType.PlayerAssaultLocations] = Count("assault_locations"),
    };

    /// <summary>What members have done for their alliance.</summary>
    private static readonly Dictionary<RealmTopListType, Func<JsonData, double>> members = new()
    {
        [RealmTopListType.AlliancePower] = PowerOf,
        [RealmTopListType.AllianceHeldLandmark] = CountLandmarks,
        [RealmTopListType.AllianceHelpGranted] = Count("alliance_members_helped"),
        [RealmTopListType.AlliancePVPVictories] = Count("player_combat_victories"),
        [RealmTopListType.AllianceNPCVictories] = Count("npc_combat_victories"),
        [RealmTopListType.AllianceHuntingKills] = Count("hunt_locations"),
        [RealmTopListType.AllianceAssaultLocations] = Count("assault_locations"),
    };

    /// <summary>What the alliances' own documents tell, and the ground that they hold.</summary>
    private readonly Dictionary<RealmTopListType, Func<JsonData, double>> alliances = new()
    {
        [RealmTopListType.AllianceTerritory] = alliance => NodeGround.Count(store, alliance),
        [RealmTopListType.AllianceTerritoryPoints] = alliance => Number(alliance["territory_points"]),
        [RealmTopListType.AllianceLastTerritoryPoints] = alliance => Number(alliance["last_territory_points"]),
    };

    private readonly Dictionary<long, JsonData> people = store.People.ListDeeds(realm)
        .ToDictionary(player => (long)player[WireWords.Uid]);

    /// <summary>Whether any ranking reads this counter of a player.</summary>
    public static bool IsCounted(string? counter) => counter != null && counters.Contains(counter);

    /// <summary>Whether it is noted for all these rankings with which places the week began. If not, a look at them notes it.</summary>
    public static bool IsWeekNoted(StoreChange store, long realm, IEnumerable<RealmTopListType> types) =>
        types.All(type => IsOfThisWeek(store, store.Documents.Read(Weeks, Key(realm, type))));

    /// <summary>Notes with which places a week begins, and does so again with the next one.</summary>
    public static void BeginWeek(StoreChange store)
    {
        foreach (long realm in Realms.ReadAll(store).Select(document => (long)document[WireWords.Uid]))
        {
            var rankings = new RealmRankings(store, realm);
            foreach (RealmTopListType type in Enum.GetValues<RealmTopListType>())
                rankings.ReadWeek(type, rankings.RankAll(type));
        }
    }

    /// <summary>The first places of a ranking, and the place of a player or of their alliance: 0 for the first, -1 for none.</summary>
    public (int Position, JsonData Results) Describe(
        RealmTopListType type, PublicProfiles profiles, long player, int most = MostResults)
    {
        bool ofAlliances = RealmFetchRankingTask.IsOfAlliances(type);
        List<(long Uid, double Value)> places = RankAll(type);
        long own = ofAlliances ? Number(people.GetValueOrDefault(player)?["alliance"]) : player;
        Dictionary<long, JsonData> before = ReadWeek(type, places);
        IEnumerable<JsonData?> results = places.Take(most).Select((place, index) =>
        {
            JsonData? entry = Describe(type, profiles, place.Uid, place.Value, index + 1);
            if (entry != null && before.TryGetValue(place.Uid, out JsonData? position))
                entry["weekly_positions"] = JsonData.NewArray([position]);
            return entry;
        });
        return (places.FindIndex(place => place.Uid == own), JsonData.NewArray(results));
    }

    /// <summary>The alliances from the strongest to the weakest.</summary>
    public List<long> ListAlliances() => RankAlliances(RealmTopListType.AlliancePower).ConvertAll(place => place.Uid);

    private static long Key(long realm, RealmTopListType type) => (realm * RankingsPerRealm) + (int)type;

    private static bool IsOfThisWeek(StoreChange store, [NotNullWhen(true)] JsonData? week) =>
        week != null && (long)week["time"] >= FindMonday(store);

    private static long FindMonday(StoreChange store) =>
        store.Now - ((store.Now - ChallengeCalendar.FirstMonday) % ChallengeCalendar.Week);

    private static long Number(JsonData? number) => Math.Max(0, number.GetLong(warn: false));

    private static double PowerOf(JsonData player) => Number(player["power"]);

    private static Func<JsonData, double> Count(string counter)
    {
        counters.Add(counter);
        return player => Deeds.Count(player, counter);
    }

    private static Func<JsonData, double> Divide(Func<JsonData, double> some, Func<JsonData, double> others) =>
        player => some(player) / Math.Max(1, others(player));

    private static double CountLandmarks(JsonData player) => player["cities"]?.Items.Count(city => city?["capturable"] != null) ?? 0;

    private static double CountChapterMissions(JsonData player) => (player["battle_chapters"]?.Items ?? [])
        .SelectMany(chapter => chapter?["missions"]?.Items ?? []).Sum(mission => Number(mission?["total_completed"]));

    private static List<(long Uid, double Value)> Rank(IEnumerable<(long Uid, double Value)> all) =>
        [.. all.Where(one => one.Value > 0).OrderByDescending(one => one.Value).ThenBy(one => one.Uid)];

    private List<(long Uid, double Value)> RankAll(RealmTopListType type) =>
        RealmFetchRankingTask.IsOfAlliances(type) ? RankAlliances(type) : RankPlayers(type);

    private List<(long Uid, double Value)> RankPlayers(RealmTopListType type) => players.TryGetValue(type, out var measure)
        ? Rank(people.Select(player => (player.Key, measure(player.Value))))
        : [];

    private List<(long Uid, double Value)> RankAlliances(RealmTopListType type)
    {
        if (members.TryGetValue(type, out var measure))
        {
            return Rank(people.Values.Where(player => player.HasAlliance())
                .GroupBy(player => player.GetAlliance(), measure, (alliance, values) => (alliance, values.Sum())));
        }

        return alliances.TryGetValue(type, out measure)
            ? Rank(store.Documents.ReadAll(AllianceRegister.Kind)
                .Where(one => Number(one.Document["realm"]) == realm).Select(one => (one.Id, measure(one.Document))))
            : [];
    }

    /// <summary>The places with which the week began; in a new world's first one, those of the first look at the ranking.</summary>
    private Dictionary<long, JsonData> ReadWeek(RealmTopListType type, List<(long Uid, double Value)> places)
    {
        long id = Key(realm, type);
        JsonData? week = store.Documents.Read(Weeks, id);
        if (!IsOfThisWeek(store, week))
        {
            IEnumerable<JsonData?> order = places.Take(MostResults).Select(one => (JsonData?)one.Uid);
            week = new JsonData { ["time"] = store.Now, ["order"] = JsonData.NewArray(order) };
            store.Documents.Write(Weeks, id, week);
            if (!store.Plans.Has(player: 0, WeekBegins))
                store.Plans.Add(FindMonday(store) + ChallengeCalendar.Week, player: 0, WeekBegins, "");
        }

        return week["order"]!.Items.Index().ToDictionary(one => (long)one.Item, one => new JsonData
        {
            ["toplist"] = (int)type, ["position"] = one.Index + 1, ["timestamp"] = week["time"],
        });
    }

    private JsonData? Describe(RealmTopListType type, PublicProfiles profiles, long uid, double value, int place)
    {
        JsonData? entry = RealmFetchRankingTask.IsOfAlliances(type)
            ? RankingEntry.OfAlliance(store, uid, (long)value, place)
            : RankingEntry.OfPlayer(store, profiles, people[uid], (long)value, place);
        // Rows show this; power and ground stand in the document already.
        if (entry != null)
            entry[$"toplist{(int)type}_cached_value"] = type == RealmTopListType.PlayerCombatWinLossRatio ? value : (long)value;
        return entry;
    }
}
