using System.Globalization;

namespace Solvane.ClientCore.Session;

/// <summary>
/// Since when a player has not been told what came while they were away. To the server they are here as soon as the game loads, but it may
/// be closed before the city tells them. The device keeps the time until then.
/// </summary>
public static class UntoldNews
{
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
