using System.Text.RegularExpressions;

namespace Solvane.Tests.EndToEnd;

/// <summary>Two grown players on one server, each in a game of their own. They belong to the same alliance of neighbours.</summary>
internal sealed class TwoGames : IAsyncDisposable
{
    private const int Looks = 60;

    /// <summary>In milliseconds. Clients hear the time when it has passed already.</summary>
    private const long Delay = 500;

    /// <summary>The alliance to which both belong at first.</summary>
    private readonly long neighbours = Player.GetCurrentPlayer()!.GetAllianceUid();

    private TwoGames(RunningGame game)
    {
        Game = game;
        Own = new AllyDeeds(game);
        Other = new SecondGame(game.Server.Address);
        OtherUid = long.Parse(Other.Do("uid"));
    }

    public RunningGame Game { get; }

    public AllyDeeds Own { get; }

    public SecondGame Other { get; }

    public long OwnUid => Player.GetCurrentPlayer()!.UniqueId;

    public long OtherUid { get; }

    public static async Task<TwoGames> StartAsync()
    {
        RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Run(0.5f);
        return new TwoGames(game);
    }

    /// <summary>Both players live through the same seconds.</summary>
    public void Pass(float seconds)
    {
        float slice;
        for (float time = 0; time < seconds; time += slice)
        {
            // What comes just after a minute must not reach the other game before it.
            slice = TimerManager.GetServerTimeSeconds() % 60 is > 57 or < 1 ? 0.1f : 1;
            Game.Wait(Math.Min(slice, seconds - time));
            Meet();
        }
    }

    /// <summary>Lets time pass until something has come about.</summary>
    public void Until(Func<bool> done, int seconds = 1200)
    {
        for (int time = 0; !done(); time++)
        {
            Assert.True(time < seconds,
                $"It did not come about in {seconds} seconds. {Own.Do("marches")}; {Other.Do("marches")}; {Own.Do("away")} {Other.Do("away")} {Own.Do("faults")} {Other.Do("faults")}");
            Pass(1);
            Thread.Sleep(1);
        }
    }

    /// <summary>Both games and the server hold the same players and alliances, and nothing has gone wrong.</summary>
    public void Agree(string after)
    {
        string? first = null, second = null;
        for (int look = 0; look == 0 || (look < Looks && (first ?? second) != null); look++)
        {
            Meet();
            if (TimerManager.GetServerTimeSeconds() % 60 is > 57 or < 3)
                Pass(6);
            first = FindDifference(OwnUid, Own.Do);
            second = FindDifference(OtherUid, Other.Do);
            Thread.Sleep(10);
            // A clock that runs in steps may be ahead by some seconds.
            Pass(look < Looks / 2 ? 0.05f : 1);
        }

        Assert.True((first ?? second) == null,
            $"After this: {after}\nfirst player {first}\nsecond player {second}\n{Own.Do("faults")}\n{Other.Do("faults")}");
        Assert.Equal((after, "", ""), (after, Own.Do("faults"), Other.Do("faults")));
    }

    private string? FindDifference(long uid, Func<string, string, string> ask)
    {
        string[] differences = [.. Game.Compare(uid, JsonData.Parse(ask("state", ""))!).Select(one => one.ToString()).Take(8)];
        if (differences.Length > 0)
            return string.Join('\n', differences);
        long alliance = Game.Server.GetPlayer(uid)["alliance"].GetLong(warn: false);
        // Neighbours' alliances tell less of themselves before they are asked.
        if (alliance == neighbours)
            return null;
        // Whoever calls a rally hears nothing of the own carriers.
        string server = WithoutCarriers(Own.DescribeServer(alliance)), client = WithoutCarriers(ask("alliance", ""));
        int start = Math.Max(0, server.Zip(client).TakeWhile(one => one.First == one.Second).Count() - 200);
        return server == client ? null : $"in the alliance, the server has {Part(server)}\nthe client {Part(client)}";

        static string WithoutCarriers(string text) => Regex.Replace(text, ",{\"key\":\"carrier_\\w+\",\"value\":\"\\w+\"}", "");

        string Part(string text) => text[Math.Min(start, text.Length)..Math.Min(start + 500, text.Length)];
    }

    public async ValueTask DisposeAsync()
    {
        Other.Dispose();
        await Game.DisposeAsync();
    }

    /// <summary>
    /// What each player does takes time, which passes for the other too. The other game takes some of it from the server's answers, so only
    /// what it knows of the server's time tells how much is missing.
    /// </summary>
    private void Meet()
    {
        long now = Game.Clock.GetUtcNow().ToUnixTimeMilliseconds() - Delay;
        long ahead = long.Parse(Other.Do("live", now.ToString())) - now;
        if (ahead > 0)
            Game.Sleep((float)TimeSpan.FromMilliseconds(ahead).TotalSeconds);
    }
}
