using System.Globalization;

namespace Solvane.ClientCore.Session;

/// <summary>
/// Since when a player has not seen what came, though to the server they were here: the game ran where nobody looked, or was closed before
/// the city could tell them. The next load tells it.
/// </summary>
public sealed class UntoldNews
{
    /// <summary>Whoever has touched nothing for so long may have left the game open, and what it tells then is seen by nobody.</summary>
    public const int SecondsUntilGone = 120;

    /// <summary>Since when nobody has looked at the game; null while somebody does.</summary>
    private long? unseenSince;

    /// <summary>Up to when the player has seen what came, as far as is known; 0 when it is not.</summary>
    private long seenUntil;

    /// <summary>The device remembers it, as the computer may be shut down before anybody looks again.</summary>
    private bool isKept;

    /// <summary>The player has turned to another device, where the server tells what nobody has seen here.</summary>
    public event Action? ToldElsewhere;

    /// <summary>Nobody looks at the game.</summary>
    public bool IsUnseen => unseenSince != null;

    /// <summary>Whose last orders had no answer when the game loaded anew by itself; null for nobody's.</summary>
    public long? PlayerInDoubt { get; set; }

    /// <summary>The server is asked for the player. It counts that, also when its answer gets lost or the game is closed first.</summary>
    public static void Ask() => StoredSettings.SessionsAsked.Value++;

    /// <summary>The city has told what came while the player was away, whether or not anybody looked.</summary>
    public static void NoteTold() => StoredSettings.UntoldNews.Clear();

    /// <summary>The player has come, but sees the city only later, if the game is not closed before.</summary>
    /// <param name="player">Who has come.</param>
    /// <param name="session">How often they have done so, anywhere.</param>
    /// <param name="left">The server's second in which they were here last.</param>
    public void Expect(long player, long session, long left)
    {
        // What nobody has seen here was told where they have played since.
        if (session > Read(StoredSettings.LastSession, player) + Math.Max(1, StoredSettings.SessionsAsked.Value))
            Forget();
        Write(StoredSettings.LastSession, player, session);
        StoredSettings.SessionsAsked.Clear();
        LookAway(left);
        Write(StoredSettings.UntoldNews, player, Math.Min(left, Read(StoredSettings.UntoldNews, player) ?? left));
        // The city is going to tell it.
        isKept = false;
    }

    /// <summary>
    /// Nobody has looked at the game since that second, if not for longer: the player turned to another program, the computer slept,
    /// or the city is not there yet. Before the game knows the time, it is 0.
    /// </summary>
    public void LookAway(long time)
    {
        if (time > 0)
            unseenSince = Math.Min(time, unseenSince ?? time);
    }

    /// <summary>The player looks at the loaded game.</summary>
    /// <param name="seen">The server's second up to which they are known to have seen what came.</param>
    public void LookAgain(long seen)
    {
        (unseenSince, seenUntil) = (null, seen);
        if (isKept)
            NoteTold();
        isKept = false;
    }

    /// <summary>The loaded game is shown, and the player may or may not sit there.</summary>
    /// <param name="player">Who plays.</param>
    /// <param name="time">The server's second.</param>
    /// <param name="isTouched">They have just moved or pressed something.</param>
    public void Watch(long player, long time, bool isTouched)
    {
        if (isTouched)
        {
            LookAgain(time);
            return;
        }

        if (time - seenUntil > SecondsUntilGone)
            LookAway(seenUntil);
        // What the city has yet to tell began earlier.
        if (unseenSince is not { } since || StoredSettings.UntoldNews.IsStored)
            return;
        Write(StoredSettings.UntoldNews, player, since);
        isKept = true;
    }

    /// <summary>The player is told everything elsewhere.</summary>
    public void Forget()
    {
        LookAgain(0);
        NoteTold();
        ToldElsewhere?.Invoke();
    }

    /// <returns>The server's second since which nothing was seen; that of the last visit or later when all was.</returns>
    public long FindStart(long player) =>
        Math.Min(unseenSince ?? long.MaxValue, Read(StoredSettings.UntoldNews, player) ?? long.MaxValue);

    /// <summary>What is kept of a player; null when it is about another one, or nothing is.</summary>
    private static long? Read(StoredSetting<string> setting, long player) => setting.Value.Split(' ') is [var owner, var number]
        && long.TryParse(owner, CultureInfo.InvariantCulture, out long uid) && uid == player
        && long.TryParse(number, CultureInfo.InvariantCulture, out long known) ? known : null;

    private static void Write(StoredSetting<string> setting, long player, long number) =>
        setting.Value = string.Create(CultureInfo.InvariantCulture, $"{player} {number}");
}
