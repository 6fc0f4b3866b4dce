using System.Globalization;

namespace Solvane.ClientCore.Session;

/// <summary>
/// Since when a player has not been told what came while they were away. To the server they are here as soon as the game loads, but it may
/// be closed before the city tells them. The device keeps the time until then.
/// </summary>
public static class UntoldNews
{
    /// <summary>The server is asked for the player. It counts that, also when its answer gets lost or the game is closed first.</summary>
    public static void Ask() => StoredSettings.SessionsAsked.Value++;

    /// <summary>Whether the player has come on another device since, and was told there what nobody has seen here.</summary>
    /// <param name="player">Who has come.</param>
    /// <param name="session">How often they have done so, anywhere.</param>
    public static bool WasToldElsewhere(long player, long session)
    {
        bool isTold = session > Read(StoredSettings.LastSession, player) + Math.Max(1, StoredSettings.SessionsAsked.Value);
        Write(StoredSettings.LastSession, player, session);
        StoredSettings.SessionsAsked.Clear();
        return isTold;
    }

    /// <summary>The game has the player, who was here last in that second.</summary>
    public static void Expect(long player, long left) => Write(StoredSettings.UntoldNews, player, Math.Min(left, FindStart(player)));

    /// <summary>They have been told, here or on another device.</summary>
    public static void Forget() => StoredSettings.UntoldNews.Clear();

    /// <returns>The server's second since which nothing was told; that of the last visit or later when all was.</returns>
    public static long FindStart(long player) => Read(StoredSettings.UntoldNews, player) ?? long.MaxValue;

    /// <summary>What is kept of a player; null when it is about another one, or nothing is.</summary>
    private static long? Read(StoredSetting<string> setting, long player) => setting.Value.Split(' ') is [var owner, var number]
        && long.TryParse(owner, CultureInfo.InvariantCulture, out long uid) && uid == player
        && long.TryParse(number, CultureInfo.InvariantCulture, out long known) ? known : null;

    private static void Write(StoredSetting<string> setting, long player, long number) =>
        setting.Value = string.Create(CultureInfo.InvariantCulture, $"{player} {number}");
}
