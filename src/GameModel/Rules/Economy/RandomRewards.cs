namespace Solvane.GameModel.Rules;

/// <summary>Rewards that the server has drawn, and names by subtype and quantity.</summary>
public static class RandomRewards
{
    /// <summary>The rewards of a reply's list, each as often as it was drawn. What has no template is left out.</summary>
    public static List<Reward> Read(JsonData? entries)
    {
        var rewards = new List<Reward>();
        foreach (JsonData? entry in entries?.Items ?? [])
        {
            string? subtype = entry.Get("subtype").GetString();
            if (subtype != null && RandomReward.Create(subtype)?.Reward is { } reward)
                rewards.Add(reward.Multiply(Math.Max(1, entry.Get(WireWords.Quantity).GetInt(warn: false))));
        }

        return rewards;
    }
}
