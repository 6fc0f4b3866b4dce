namespace Solvane.LocalServer.World;

/// <summary>The realms of this server.</summary>
public static class Realms
{
    /// <summary>The document kind of realms.</summary>
    public const string Kind = "realm";

    /// <summary>Where everyone begins. Number 1 is the last realm's, which players reach late.</summary>
    public const long Home = 2;

    /// <summary>Makes the realms that are not there yet.</summary>
    public static void Found(StoreChange store)
    {
        if (store.Documents.ReadText(Kind, Home) != null)
            return;
        store.Documents.Write(
            Kind, Home, new JsonData { ["subtype"] = RealmMold.DefaultRealmMold, [WireWords.Uid] = Home, ["start_ts"] = store.Now });
    }
}
