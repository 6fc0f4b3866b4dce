namespace Solvane.Widgets;

/// <summary>
/// What was drawn for the player while a chest trembles or a wheel turns. The device keeps it until it can be read, so whoever closes the
/// game before that hears of it at the next start.
/// </summary>
public static class UnseenPrize
{
    private const string Owner = "player";
    private const string Rewards = "rewards";
    private const string IsToldElsewhere = "told_elsewhere";

    private static RewardLines? waiting;

    /// <param name="drawn">What the player has got.</param>
    /// <param name="isToldElsewhere">The server tells it on the next device, if the player turns to another one.</param>
    public static RewardLines Keep(IReadOnlyList<Reward> drawn, bool isToldElsewhere = false)
    {
        waiting = RewardLines.Of(drawn);
        if (waiting.Count > 0 && Player.GetCurrentPlayer() is { } player)
            StoredSettings.UnseenPrize.Value = new JsonData { [Owner] = player.UniqueId,
                [Rewards] = JsonData.NewArray(drawn.Select(Goods.Of)), [IsToldElsewhere] = isToldElsewhere }.ToJson();
        return waiting;
    }

    /// <summary>These lines are on the screen.</summary>
    public static void See(RewardLines shown)
    {
        if (waiting != shown)
            return;
        waiting = null;
        StoredSettings.UnseenPrize.Clear();
    }

    /// <summary>The player has turned to another device. What the server tells there is no news here any more.</summary>
    public static void HandleToldElsewhere()
    {
        if (Read()?.Get(IsToldElsewhere).GetBoolean(warn: false) == true)
            StoredSettings.UnseenPrize.Clear();
    }

    /// <summary>What the player had not seen when the game was closed.</summary>
    public static RewardLines Recall()
    {
        JsonData? kept = Read();
        return waiting = RewardLines.Of(kept?[Owner] is { } owner && Player.IsCurrentPlayer((long)owner)
            ? kept[Rewards]!.Items.Select(one => MoldManager.Get()?.MergeWithMold<RewardMold>(one!))
                .OfType<RewardMold>().Select(one => (Reward)one)
            : []);
    }

    private static JsonData? Read() => StoredSettings.UnseenPrize.IsStored ? JsonData.Parse(StoredSettings.UnseenPrize.Value) : null;
}
