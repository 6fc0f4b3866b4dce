namespace Solvane.Game.Gallery;

/// <summary>The inbox, with an entry of each kind.</summary>
internal sealed class InboxSamples : WindowSamples
{
    public InboxSamples()
    {
        Add<NotificationsPanel>((_, player) =>
        {
            if (player.notifications.Count == 0)
                player.notifications.AddRange(SampleInbox.Read(player));
        });
        Add<BattleReportPanel>((panel, player) => panel.SetDisplayData(new CombatDisplayData(
            new AttackedNotification(SampleInbox.Read(player).First(one => one.GetData("source") == "attacked")))));
        Add<ScoutingReportPanel>((panel, player) => panel.Init(new(SampleInbox.Read(player).First(one => one.GetData("source") == "interact_scout"))));
        Add<IncomingMarchReportPanel>((panel, player) => panel.Init(new(SampleInbox.Read(player).First(one => one.GetData("source") == "incoming_march"))));
    }
}
