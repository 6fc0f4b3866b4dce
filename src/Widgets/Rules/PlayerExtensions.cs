namespace Solvane.Widgets;

/// <summary>What the windows ask about a player's inbox and conversations.</summary>
public static class PlayerExtensions
{
    /// <summary>The conversation with the latest message; the first one when nobody has written yet.</summary>
    public static Conversation? GetMostRecentConversation(this Player player)
    {
        Conversation? latest = player.conversations.At(0);
        long latestTime = long.MinValue;
        foreach (Conversation conversation in player.conversations)
        {
            if (conversation.messages.Count == 0)
            {
                LogUtils.LogError($"Conversation with [{conversation.Target}] has no messages!");
                continue;
            }
            long sent = conversation.messages.Max(message => message.SentTime);
            if (sent > latestTime)
                (latest, latestTime) = (conversation, sent);
        }
        return latest;
    }

    /// <summary>Whether a march of the player attacks somebody, or is about to.</summary>
    public static bool HasHostileDeployments(this Player? player) =>
        player?.marches.Exists(march => march.Stage != MarchStage.Returning && SharedMarchUtils.IsHostileIntent(march.Intent)) == true;

    public static T? TryGetData<T>(this Notification notification, string key, Func<string, string, T> parser) =>
        notification.GetData(key) is { } value ? parser(key, value) : default;
}
