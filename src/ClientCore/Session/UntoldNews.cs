using System.Globalization;

namespace Solvane.ClientCore.Session;

/// <summary>
/// Since when a player has not been told what came while they were away. To the server they are here as soon as the game loads, but it may
/// be closed before the city tells them. The device keeps the time until then.
/// </summary>
public static class UntoldNews
{
    /// <summary>How often the server was asked for the player since it has last given them.</summary>
    private static int asked;

    /// <summary>The server is asked for the player. It counts that, also when its answer gets lost.</summary>
    public static void Ask() => asked++;

    /// <summary>Whether the player has come on another device since, and was told there what nobody has seen here.</summary>
    /// <param name="player">Who has come.</param>
    /// <param name="session">How often they have done so, anywhere.</param>
    public static bool WasToldElsewhere(long player, long session)
    {
        bool isTold = StoredSettings.LastSession.Value.Split(' ') is [var owner, var last]
            && long.TryParse(owner, CultureInfo.InvariantCulture, out long uid) && uid == player
            && long.TryParse(last, CultureInfo.InvariantCulture, out long before) && session > before + Math.Max(1, asked);
        (StoredSettings.LastSession.Value, asked) = (string.Create(CultureInfo.InvariantCulture, $"{player} {session}"), 0);
        return isTold;
    }

    /// <summary>The game has the player, who was here last in that second.</summary>
    public static void Expect(long player, long left) => StoredSettings.UntoldNews.Value = string.Create(
        CultureInfo.InvariantCulture, $"{player} {Math.Min(left, FindStart(player))}");

    /// <summary>They have been told, here or on another device.</summary>
    public static void Forget() => StoredSettings.UntoldNews.Clear();

    /// <returns>The server's second since which nothing was told; that of the last visit or later when all was.</returns>
    public static long FindStart(long player) => StoredSettings.UntoldNews.Value.Split(' ') is [var owner, var since]
        && long.TryParse(owner, CultureInfo.InvariantCulture, out long uid) && uid == player
        && long.TryParse(since, CultureInfo.InvariantCulture, out long time) ? time : long.MaxValue;
}
