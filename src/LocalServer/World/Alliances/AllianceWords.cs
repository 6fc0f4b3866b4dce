namespace Solvane.LocalServer.World;

/// <summary>
/// What alliances that were here before all players say of themselves, and to their members. Everybody reads it in their own
/// language, for as long as no player has written something else. It stands in the server's texts: "~neighbours_", the
/// alliance's tag and the member's name.
/// </summary>
internal static class AllianceWords
{
    private static readonly string[] members = ["description", "motd"];

    /// <summary>Gives a new alliance its words. They are kept as a player's would be.</summary>
    public static void Write(GameDesign design, JsonData alliance)
    {
        foreach (string member in members)
            alliance[member] = Find(design, alliance, member).GetValueOrDefault(ContentFiles.DefaultLanguage) ?? "";
    }

    /// <summary>Puts them into the language of a player who is told about the alliance.</summary>
    public static JsonData Translate(StoreChange store, GameDesign design, JsonData alliance, long reader)
    {
        foreach (string member in members)
        {
            IReadOnlyDictionary<string, string> words = Find(design, alliance, member);
            if (words.Values.Contains(alliance[member].GetString(warn: false)) && PlayerLanguages.Get(store, reader) is { } language
                && words.TryGetValue(language, out string? own))
                alliance[member] = own;
        }

        return alliance;
    }

    private static IReadOnlyDictionary<string, string> Find(GameDesign design, JsonData alliance, string member) =>
        design.Translate($"~neighbours_{((string)alliance["tag"]).ToLowerInvariant()}_{member}");
}
