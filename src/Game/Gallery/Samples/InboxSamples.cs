/*
 * Fills the inbox and three report windows from the sample inbox file. The inbox window shows the
 * player's own notification list, so its callback changes the player, while each report wraps a
 * single entry found by its "source".
 */
namespace Solvane.Game.Gallery;

/// <summary>The inbox, with an entry of each kind.</summary>
internal sealed class InboxSamples : WindowSamples
{
    public InboxSamples()
    {
        Add<NotificationsPanel>((_, player) =>
        {
            // The count keeps a second opening from adding the samples again: with ten samples and
            // two entries from the server, the first opening makes twelve, and the next finds
            // enough.
            Notification[] samples = [.. SampleInbox.Read(player)];
            // The server may have told of something, too.
            if (player.notifications.Count < samples.Length)
                player.notifications.AddRange(samples);
        });
        Add<BattleReportPanel>((panel, player) => panel.SetDisplayData(new CombatDisplayData(
            new AttackedNotification(SampleInbox.Read(player).First(entry => entry.GetData("source") == "attacked")))));
        Add<ScoutingReportPanel>(
            (panel, player) => panel.Init(new(SampleInbox.Read(player).First(one => one.GetData("source") == "interact_scout"))));
        Add<IncomingMarchReportPanel>(
            (panel, player) => panel.Init(new(SampleInbox.Read(player).First(one => one.GetData("source") == "incoming_march"))));
    }
}
