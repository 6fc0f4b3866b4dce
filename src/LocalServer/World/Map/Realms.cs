namespace Solvane.LocalServer.World;

/// <summary>The realms of this server.</summary>
public static class Realms
{
    /// <summary>Where everyone begins. Number 1 is the last realm's, which players reach late.</summary>
    public const long Home = 2;

    private const string Kind = "realm";
    private const string Seeds = "realm_seed";
    private const string Landings = "realm_landing";

    /// <summary>A realm's document; null when there is none of this number.</summary>
    public static JsonData? Read(StoreChange store, long realm) =>
        store.Documents.Read(Kind, realm) is { } document ? Open(document) : null;

    public static List<JsonData> ReadAll(StoreChange store) => store.Documents.ReadAll(Kind).ConvertAll(one => Open(one.Document));

    /// <summary>Decides what stands where in a realm.</summary>
    public static int GetSeed(StoreChange store, long realm) =>
        store.Documents.Read(Seeds, realm) is { } known ? (int)known["seed"] : 0;

    /// <summary>The tile around which newcomers settle; null as long as the realm is empty.</summary>
    public static (int X, int Y)? FindLanding(StoreChange store, long realm) =>
        store.Documents.Read(Landings, realm) is { } tile ? ((int)tile[WireWords.X], (int)tile[WireWords.Y]) : null;

    /// <summary>The realm in which newcomers begin.</summary>
    public static long FindForNewcomers(StoreChange store) =>
        IsClosing(store, Home) ? FindNext(store, Home) ?? Home : Home;

    /// <summary>The realm that takes those who leave one that closes; null when all the others close too.</summary>
    public static long? FindNext(StoreChange store, long realm) => Read(store, realm)?["relocate_allowed"]?.Items
        .Select(json => (long?)(long)json!["realm"])
        .FirstOrDefault(uid => Read(store, uid!.Value) != null && !IsClosing(store, uid.Value));

    /// <summary>Whether the world is new.</summary>
    public static bool IsNoneFounded(StoreChange store) => store.Documents.ReadText(Kind, Home) == null;

    /// <summary>Whether its players are asked to move, or have been moved.</summary>
    public static bool IsClosing(StoreChange store, long realm) => Read(store, realm)?["shutdown"].GetBoolean(warn: false) == true;

    /// <summary>Whether the last day of a realm that closes has passed.</summary>
    internal static bool IsOver(StoreChange store, long realm) =>
        IsClosing(store, realm) && Read(store, realm)!["shutdown_ts"].GetLong(warn: false) <= store.Now;

    internal static void Close(StoreChange store, long realm, TimeSpan? left)
    {
        if (store.Documents.Read(Kind, realm) is not { } document)
            throw new ArgumentException($"There is no realm {realm}.");
        document["shutdown"] = left != null;
        document["shutdown_ts"] = left is { } time ? store.Now + (long)time.TotalSeconds : 0;
        store.Documents.Write(Kind, realm, document);
        document["type"] = Kind;
        store.Pushes.ToPeople(realm, ChatRooms.OfRealm(realm), document);
    }

    internal static void SetLanding(StoreChange store, long realm, int x, int y) =>
        store.Documents.Write(Landings, realm, new JsonData { [WireWords.X] = x, [WireWords.Y] = y });

    /// <summary>
    /// Makes the realms that are missing, numbered from the home realm on. What stands in them comes with their first visitor.
    /// </summary>
    internal static void Found(StoreChange store, int seed, IEnumerable<string> names)
    {
        store.Documents.ForgetDamaged(Kind);
        (long Uid, string Name)[] realms = [.. names.Select((name, index) => (Home + index, name))];
        foreach (var (realm, name) in realms.Where(one => Read(store, one.Uid) == null))
        {
            store.Documents.Write(Kind, realm, new JsonData
            {
                ["subtype"] = RealmMold.DefaultRealmMold,
                [WireWords.Uid] = realm,
                ["name"] = name,
                ["start_ts"] = store.Now,
                ["relocate_allowed"] = JsonData.NewArray(realms.Where(one => one.Uid != realm)
                    .Select(one => new JsonData { ["realm"] = one.Uid, ["_name"] = one.Name })),
            });
            store.Documents.Write(Seeds, realm, new JsonData { ["seed"] = seed + (int)realm });
        }
    }

    /// <summary>Where the realm's people talk.</summary>
    private static JsonData Open(JsonData realm)
    {
        realm["channel"] = ChatRooms.OfRealm((long)realm[WireWords.Uid]);
        return realm;
    }
}
