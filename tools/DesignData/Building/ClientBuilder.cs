namespace Solvane.DesignData.Building;

/// <summary>What only the client knows: how to name and show what has no document of its own.</summary>
internal static class ClientBuilder
{
    private static readonly string[] rewardLines = ["hero_xp", "battle_pass_points", "battle_pass_premium"];

    public static void Build(Design design)
    {
        foreach (string line in rewardLines)
            design.AddClient<CustomRewardClient>(line, reward => reward.name = Text(design, "reward", line));
        // A buff changes a stat, and goes by its name.
        foreach (DesignRow row in design.Tables["stat"].Where(row => row["kind"] != "count"))
            design.AddClient<BuffClient>(row.Name, buff => buff.name = Text(design, "stat", row.Name));
    }

    private static TranslateEntryClient Text(Design design, string type, string subtype)
    {
        TranslateEntryClient entry = design.ClientMolds.CloneMold<TranslateEntryClient>(null)!;
        entry.tag = LanguageUtils.DocumentNameKey(type, subtype);
        return entry;
    }
}
