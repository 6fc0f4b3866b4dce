using System.Diagnostics;

namespace Solvane.ServerLink.Bench;

/// <summary>
/// How long one player waits for an answer about others, among few of them and among many.
/// <c>dotnet run -c Release --project bench/ServerLink -- people 10000</c>
/// </summary>
internal static class Neighbourhood
{
    private const int Times = 100;

    private static readonly string[] questions =
        ["/player/lookup?lookup_uid=1", "/player/search?player_name_search=player%207",
            "/player/check_name?player_name=Miranda", "/realm/load?realm_uid={1}"];

    public static async Task RunAsync(int count)
    {
        using var folder = new TempFolder();
        await using GameServer server = await GameServer.StartAsync(new ServerOptions
        {
            DataFolder = folder.Path, ContentFolder = Repository.Content, HasSamplePlayer = true,
        });
        using CityPeer asking = await CityPeer.EnterAsync(server, "player 0");
        foreach (int people in new[] { 3, count })
        {
            server.Change(store => Fill(store, people));
            foreach (string question in questions)
            {
                var waits = new List<double>();
                for (int i = 0; i < Times; i++)
                {
                    long sent = Stopwatch.GetTimestamp();
                    await asking.DoAsync([question]);
                    waits.Add(Stopwatch.GetElapsedTime(sent).TotalMilliseconds);
                }

                Console.WriteLine($"{people} more players, {question}: {waits.Order().ElementAt(Times / 2):0.0} ms");
            }
        }
    }

    /// <summary>Others like the first player, who live in the same realm.</summary>
    private static void Fill(StoreChange store, int people)
    {
        JsonData player = store.Documents.Read(WireWords.Player, 1)!;
        for (long uid = 2; uid < people + 2; uid++)
        {
            (player[WireWords.Uid], player["name"], player["power"]) = (uid, $"Player {uid}", uid);
            store.Documents.Write(WireWords.Player, uid, player);
        }
    }
}
