namespace Solvane.LocalServer.World;

/// <summary>A player who has a bit of everything, for looking at windows and trying things out.</summary>
internal static class SamplePlayer
{
    private const string File = "sample_player.json";
    private const int ItemsOfAKind = 5;

    /// <param name="newPlayer">How others begin. What the sample does not name stays as it is there.</param>
    /// <param name="content">Holds the sample's file.</param>
    /// <param name="documents">Tell which items there are.</param>
    public static JsonData Grow(JsonData newPlayer, ContentFiles content, MoldManager documents)
    {
        JsonData player = JsonData.Parse(newPlayer.ToJson())!;
        JsonData sample = JsonData.Parse(System.IO.File.ReadAllText(
            content.Find(File) ?? throw new FileNotFoundException($"The content has no {File}.")))!;
        foreach ((string key, JsonData? value) in sample.Members)
            player[key] = value;
        player["items"] = JsonData.NewArray((documents.GetMolds<ItemMold>() ?? [])
            .Select(item => new JsonData { ["subtype"] = item.subtype, [WireWords.Quantity] = ItemsOfAKind }));
        return player;
    }
}
