/*
 * Turns lines typed at the console into changes of the running server. A background thread reads
 * each line, looks up its first word in a table and hands the action found there the second word
 * as a number, or null. Most actions only set a field of the server's switches, while a few call
 * the server itself or complete the stop signal. A word that the table lacks prints the help for
 * all words.
 */
using System.Globalization;

namespace Solvane.LocalServer;

/// <summary>Lets whoever runs the server alone try out its troubles by typing a word and, for some, a number.</summary>
internal sealed class SwitchConsole(GameServer server, TaskCompletionSource stop)
{
    /// <summary>
    /// Keys match by exact case. What null means is up to each entry: "ceasefire 5" ends five
    /// minutes after the server's present time and "ceasefire" sets 0, but "lose" alone counts as
    /// 1. Maintenance and outdate ignore the number and flip at each call.
    /// </summary>
    private readonly Dictionary<string, (string Help, Action<int?> Act)> words = new()
    {
        ["maintenance"] = ("on or off", _ => server.Switches.Maintenance = !server.Switches.Maintenance),
        ["ceasefire"] = ("MINUTES in which players cannot attack each other; without a number it ends. Clients show it once they have loaded anew",
            minutes => server.Switches.PvpDisabledUntil = minutes is { } time ? server.Now + (time * CommonTimeUtils.SecondsPerMinute) : 0),
        ["suspend"] = ("SECONDS; without a number the suspension ends",
            seconds => server.Switches.Suspension = seconds is { } time ? TimeSpan.FromSeconds(time) : null),
        ["outdate"] = ("on or off: clients are told that they are too old",
            _ => server.Switches.RequiredClientVersion = server.Switches.RequiredClientVersion == null ? "99.0.0" : null),
        ["lose"] = ("COUNT replies", count => server.Switches.RepliesToLose = count ?? 1),
        ["refuse"] = ("COUNT orders, as if the player's goods had changed", count => server.Switches.OrdersToRefuse = count ?? 1),
        ["doubt"] = ("COUNT receipts; what was paid for comes when the client asks again",
            count => server.Switches.ReceiptsToDoubt = count ?? 1),
        ["delay"] = ("SECONDS for every reply", seconds => server.Switches.ReplyDelay = TimeSpan.FromSeconds(seconds ?? 0)),
        ["slow"] = ("MILLISECONDS each way for all that is on the link, and now and then seconds",
            time => server.Switches.Link = time is { } usual ? SlowLink.Far(usual) : null),
        ["close"] = ("DAYS until the first region closes; without a number it stays open",
            days => server.Change(store => server.World.CloseRealm(store, Realms.Home, days is { } left ? TimeSpan.FromDays(left) : null))),
        ["kick"] = ("PLAYER, or everyone", player => server.Kick(player)),
        ["shutdown"] = ("tells the players and stops", _ =>
        {
            // Players must be told before the stop signal completes, as whoever waits for it may
            // then go on at once. TrySetResult does not throw when the word is typed twice.
            server.AnnounceShutdown();
            stop.TrySetResult();
        }),
    };

    /// <summary>Reads on a thread of its own, which never keeps the program alive.</summary>
    public void Start() => new Thread(Read) { IsBackground = true, Name = "SwitchConsole" }.Start();

    private void Read()
    {
        // Null means that the input has ended; only this thread finishes then, and stop stays
        // untouched.
        while (Console.ReadLine() is { } line)
        {
            // Repeated blanks leave no empty parts, so an empty line yields none and words after
            // the second are ignored.
            string[] parts = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length == 0)
                continue;
            // Text that is no number, or one beyond int such as 3000000000, counts as none;
            // negative numbers pass through.
            if (words.TryGetValue(parts[0], out var word))
                Guarded.Run(() => word.Act(
                    parts.Length > 1 && int.TryParse(parts[1], CultureInfo.InvariantCulture, out int number) ? number : null));
            else
                Console.WriteLine(string.Join('\n', words.Select(known => $"{known.Key}: {known.Value.Help}")));
        }
    }
}
