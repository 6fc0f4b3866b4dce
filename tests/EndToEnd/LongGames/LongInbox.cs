/*
 * Fills the sample player's inbox with made-up gathering reports, opens its window, scrolls until
 * there are as many rows as reports, and prints the processor time for opening and for a frame of
 * scrolling. The entries go straight into the client's list before the window opens, so that the
 * cost of opening includes them. LongGames starts it under the word "inbox" with the number of
 * entries.
 */
using System.Globalization;
using Solvane.Game.Gallery;

namespace Solvane.Tests.EndToEnd;

/// <summary>Tells what it costs to open an inbox into which thousands of entries have come, and to scroll through all of them.</summary>
internal static class LongInbox
{
    private const int ScrolledFrames = 600;

    public static async Task MeasureAsync(int entries)
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Run(2);
        Player player = Player.GetCurrentPlayer()!;
        player.notifications.AddRange(Enumerable.Range(1, entries).Select(number => Gathered(player, number)));
        // The new entries stand at the end of the list, so the last one tells which tab will show
        // them.
        NotificationCategory category = GameClient.Session!.GetNotificationParser()!.GetCategory(player.notifications[^1]);

        double opening = Measure(() =>
        {
            WindowPreview.Show(nameof(NotificationsPanel));
            game.Run(2 / 60f);
        });
        SceneObject window = game.Find(nameof(NotificationsPanel));
        window.Get<NotificationsPanel>()!.ActivateTab(category);
        ScrollView list = window.GetInChildren<ScrollView>()!;
        game.Until(() => list.Content.Children.Count > 0);
        // Further rows are made whenever the end comes near.
        while (list.Content.Children.Count < entries)
        {
            list.VerticalNormalizedPosition = 0;
            game.Run(0.05f);
        }

        // The positions run from 1/600 to 1, from the end of the list back to its start. Sorting
        // the times puts a middle one at index 300 and the slowest last.
        double[] frames = [.. Enumerable.Range(1, ScrolledFrames).Select(frame => Measure(() =>
        {
            list.VerticalNormalizedPosition = (float)frame / ScrolledFrames;
            game.Run(1 / 60f);
        })).Order()];
        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture,
            $"{list.Content.Children.Count} rows: opened in {opening:0} ms, scrolled in {frames[ScrolledFrames / 2]:0.0} ms a frame, at most {frames[^1]:0.0}"));
    }

    private static double Measure(Action work)
    {
        double before = ProcessorTime.OfThread;
        work();
        return ProcessorTime.OfThread - before;
    }

    /// <summary>
    /// Numbers from 1 on give ids from 1000001 on, so that no two added entries share one.
    /// </summary>
    private static Notification Gathered(Player player, int number) => new(new NotificationMold
    {
        subtype = "march", id = 1_000_000 + number, sent_ts = TimerManager.GetServerTimeSeconds(), read = true,
        data =
        [
            new DataMold { key = "source", value = "interact_gather" },
            new DataMold { key = "intent", value = ((int)MarchIntent.Gather).ToString(CultureInfo.InvariantCulture) },
            new DataMold { key = "owner_uid", value = player.UniqueId.ToString(CultureInfo.InvariantCulture) },
            new DataMold { key = "subtype", value = "farm_3" },
        ],
    });
}
