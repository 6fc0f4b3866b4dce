namespace Solvane.LocalServer.World;

/// <summary>The alliances of this server, kept as documents, and their members.</summary>
internal static class AllianceRegister
{
    /// <summary>The document kind of alliances.</summary>
    public const string Kind = "alliance";

    private const string MemberCount = "_members_count";

    /// <summary>What a pact tells of the other alliance.</summary>
    private const string PactPrefix = "_alliance_";

    private static readonly string[] shownToAll =
    [
        "subtype", WireWords.Uid, "tag", "name", "icon", "faction", "language", "description", "status", "min_core_level", "realm",
        "created_ts", "_members_count", "max_members", "_power", "nodes", "nap_alliances",
    ];

    /// <summary>The record of an alliance, for the rules; somebody must be visited.</summary>
    public static Alliance? Read(JsonData? document) =>
        document == null ? null : (Alliance?)MoldManager.Get()!.MergeWithMold<AllianceMold>(document);

    /// <inheritdoc cref="Read(JsonData)"/>
    public static Alliance? Read(StoreChange store, long alliance) => Read(store.Documents.Read(Kind, alliance));

    public static List<(long Id, JsonData Document)> FindMembers(StoreChange store, long alliance) =>
        store.Documents.FindAllies(alliance);

    /// <summary>The numbers of all members, for whoever asks nothing else about them.</summary>
    public static List<long> ListMembers(StoreChange store, long alliance) =>
        store.Documents.FindAllies(alliance, first: 0, below: long.MaxValue);

    /// <summary>The members whom clients play.</summary>
    public static List<long> FindListeners(StoreChange store, long alliance) =>
        store.Documents.FindAllies(alliance, first: 0, below: PlayerTable.FirstServed);

    /// <summary>The members whom the server plays.</summary>
    public static List<long> FindNeighbours(StoreChange store, long alliance) =>
        store.Documents.FindAllies(alliance, first: PlayerTable.FirstServed, below: long.MaxValue);

    /// <summary>What everyone may know of an alliance, as it is stored; null when it does not exist.</summary>
    public static JsonData? DescribeToAll(StoreChange store, long alliance) =>
        store.Documents.Read(Kind, alliance) is { } document ? PublicProfile.Pick(document, shownToAll) : null;

    /// <summary>
    /// An alliance with how many and how strong its members are now: all of it for them, and for others what everyone may know.
    /// </summary>
    public static JsonData? Describe(StoreChange store, long alliance, bool isMember = false)
    {
        JsonData? shown = isMember ? store.Documents.Read(Kind, alliance) : DescribeToAll(store, alliance);
        if (shown == null)
            return null;
        if (isMember)
            NotificationTable.AddTo(shown, store.Notifications.Read(Kind, alliance));
        (shown[MemberCount], shown["_power"]) = store.People.SumUp(alliance);
        shown["max_members"] = Math.Max(shown["max_members"].GetInt(warn: false), CountPlaces(store.Documents.Read(Kind, alliance)));
        shown[WireWords.Territory] = NodeGround.Count(store, shown);
        return shown;
    }

    /// <summary>How many members an alliance can have; more when its caches have brought it far.</summary>
    private static int CountPlaces(JsonData? alliance) =>
        (int)((MoldManager.Get()?.GetMold<StatMold>(Alliance.MaximumMembers)?.value ?? 0)
            + (Read(alliance)?.GetStat(Alliance.MaximumMembers)?.Value ?? 0));

    /// <summary>
    /// Makes sure that an alliance has a chat. Those of neighbours have none before somebody could listen, who finds that they have talked.
    /// </summary>
    public static void OpenChannel(StoreChange store, GameDesign design, JsonData alliance, long listener)
    {
        if (alliance["channel"] != null)
            return;
        alliance["channel"] = GameWorld.NextId(store);
        SmallTalk.Begin(store, design, new ChatCircle((long)alliance["channel"], listener, (long)alliance[WireWords.Uid]));
    }

    /// <summary>An alliance that its last member has left is no more.</summary>
    public static void Dissolve(StoreChange store, long alliance)
    {
        store.Documents.Delete(Kind, alliance);
        store.Ground.Release(alliance);
        store.Notifications.DeleteAll(Kind, alliance);
        TellPartners(store, alliance);
    }

    /// <summary>
    /// Alliances that have a pact with one of these know what it is called now and where it lives, or that it is no more.
    /// </summary>
    public static void TellPartners(StoreChange store, params long[] alliances)
    {
        foreach (var (uid, document) in store.Documents.ReadAll(Kind))
        {
            JsonData[] pacts = [.. ListPacts(document).Where(one => alliances.Contains((long)one["alliance"]))];
            if (pacts.Length == 0)
                continue;
            foreach (JsonData pact in pacts)
                Renew(pact, store.Documents.Read(Kind, (long)pact["alliance"]));
            store.Documents.Write(Kind, uid, document);
            Array.ForEach(pacts, pact => AllianceNews.PushPact(store, uid, pact));
        }

        static void Renew(JsonData pact, JsonData? partner)
        {
            foreach (string told in (string[])["name", "tag", "icon", "faction", "realm"])
            {
                pact.Remove(PactPrefix + told);
                if (partner?[told] is { } value)
                    pact[PactPrefix + told] = value;
            }
        }
    }

    /// <summary>The alliances that have promised not to attack this one.</summary>
    public static long[] FindPartners(StoreChange store, long alliance) => alliance < 1 ? []
        : [.. store.Documents.ReadAll(Kind).Where(one => ListPacts(one.Document).Any(pact => (long)pact["alliance"] == alliance))
            .Select(one => one.Id)];

    /// <summary>The alliances that a player has asked to be invited, and that have not answered.</summary>
    public static List<long> FindAsked(StoreChange store, long player) =>
        [.. store.Documents.ReadAll(Kind).Where(one => IsAsked(one.Document, player)).Select(one => one.Id)];

    /// <summary>Whether a player waits for this alliance's answer.</summary>
    public static bool IsAsked(JsonData? alliance, long player) => alliance?["applications"]?.Items.Any(
        json => (long)json!["sender"] == player && !json["declined"].GetBoolean(warn: false)) == true;

    /// <summary>
    /// The alliances of a realm that are as wanted: first those that everybody can join, and those with the most members.
    /// </summary>
    public static JsonData Search(CommandCall call, long realm, Predicate<JsonData> isWanted, int most) => JsonData.NewArray(
        call.Store.Documents.ReadAll(Kind)
            .Where(one => one.Document["realm"].GetLong(warn: false) == realm && isWanted(one.Document))
            .OrderByDescending(one => one.Document["status"].GetInt(warn: false))
            .ThenByDescending(one => one.Document[MemberCount].GetInt(warn: false))
            .Take(most)
            .Select(one => AllianceWords.Translate(call.Store, call.World.Design, Describe(call.Store, one.Id)!, call.Player)));

    /// <summary>The alliance of a player; 0 for none.</summary>
    public static long FindOwn(StoreChange store, long player) => store.Documents.Read(WireWords.Player, player)?.GetAlliance() ?? 0;

    /// <summary>Whether allies can help the player with something that is under way.</summary>
    public static bool HasAsked(StoreChange store, long player) => FindOwn(store, player) is > 0 and var uid
        && store.Documents.Read(Kind, uid)?[AllianceNews.HelpRequests]?.Items
            .Any(one => one!["player"].GetLong(warn: false) == player) == true;

    /// <summary>Whether another alliance has this name or tag, however it is written, or has a name that looks the same.</summary>
    public static bool IsTaken(StoreChange store, string member, string value, long own = 0) =>
        store.Documents.ReadAll(Kind).Exists(one => one.Id != own && one.Document[member].GetString(warn: false) is { } other
            // Tags are written in capitals, which nobody mixes up: IRM is not LRM.
            && (member == "tag" ? other.Equals(value, StringComparison.OrdinalIgnoreCase) : LookAlikes.AreSame(other, value)));

    private static IEnumerable<JsonData> ListPacts(JsonData alliance) => (alliance["nap_alliances"]?.Items ?? []).OfType<JsonData>();
}
