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
    public static JsonData? Read(StoreChange store, long realm) => store.Documents.Read(Kind, realm);

    public static int GetSeed(StoreChange store, long realm) =>
        store.Documents.Read(Seeds, realm) is { } known ? (int)known["seed"] : 0;

    /// <summary>The tile around which newcomers settle.</summary>
    public static (int X, int Y) GetLanding(StoreChange store, long realm) =>
        store.Documents.Read(Landings, realm) is { } tile ? ((int)tile[WireWords.X], (int)tile[WireWords.Y]) : default;

    internal static void SetLanding(StoreChange store, long realm, int x, int y) =>
        store.Documents.Write(Landings, realm, new JsonData { [WireWords.X] = x, [WireWords.Y] = y });

    internal static void Add(StoreChange store, long realm, int seed)
    {
        store.Documents.Write(Kind, realm, new JsonData
        {
            ["subtype"] = RealmMold.DefaultRealmMold,
            [WireWords.Uid] = realm,
            ["start_ts"] = store.Now,
        });
        store.Documents.Write(Seeds, realm, new JsonData { ["seed"] = seed });
    }
}
