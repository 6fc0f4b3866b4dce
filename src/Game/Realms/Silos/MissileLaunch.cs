namespace Solvane.Game.Realms;

/// <summary>A missile that somebody has fired, as the server announces it to the whole realm.</summary>
/// <param name="Alliance">Whose it is; null when the server does not tell.</param>
/// <param name="Tag">Of that alliance.</param>
/// <param name="From">The tile of the silo.</param>
/// <param name="Target">The tile that is hit.</param>
public sealed record MissileLaunch(string? Alliance, string? Tag, (int X, int Y) From, (int X, int Y) Target)
{
    private const int SecondsOfNews = 5 * CommonTimeUtils.SecondsPerMinute;

    /// <summary>
    /// As a line of the chat has just come. Null also for one that tells of what was over long ago, as after a sleep of the computer. Then
    /// the line may even seem to come from the future, for the time is asked for only now.
    /// </summary>
    public static MissileLaunch? Hear(Chat chat) =>
        Math.Abs(TimerManager.GetServerTimeSeconds() - chat.SentTime) <= SecondsOfNews ? Read(chat) : null;

    /// <summary>Null for whatever else is said in a chat.</summary>
    public static MissileLaunch? Read(Chat chat)
    {
        if (chat.Display != ChatDisplayType.System || SystemLine.Read(chat.Content) is not { Source: "nuke" } line)
            return null;
        (int X, int Y) from = (line.Int(NotificationWords.FromX), line.Int(NotificationWords.FromY));
        (int X, int Y) target = (line.Int(NotificationWords.TargetX, warn: true), line.Int(NotificationWords.TargetY, warn: true));
        return target.X < 0 || target.Y < 0
            ? null
            : new MissileLaunch(line.Text(NotificationWords.AllianceName), line.Text(NotificationWords.AllianceTag), from, target);
    }
}
