namespace Solvane.LocalServer.World;

/// <summary>The language of the device that each player plays on.</summary>
public static class PlayerLanguages
{
    private const string Devices = "device";

    /// <summary>Notes the language of a player's device. It may change at any time.</summary>
    public static void Set(StoreChange store, long playerUid, string language)
    {
        if (Get(store, playerUid) == language)
            return;
        store.Documents.Write(Devices, playerUid, new JsonData { [LinkWords.Language] = language });
        if (store.Documents.Read(WireWords.Player, playerUid) is not { } player)
            return;
        player[LinkWords.Language] = language;
        store.Documents.Write(WireWords.Player, playerUid, player);
    }

    /// <summary>Null before the first sign-in.</summary>
    public static string? Get(StoreChange store, long playerUid) =>
        store.Documents.Read(Devices, playerUid)?[LinkWords.Language].GetString(warn: false);
}
