namespace Solvane.Game.Gallery;

/// <summary>The windows about alliances: that of the sample player.</summary>
internal sealed class AllianceSamples : WindowSamples
{
    public AllianceSamples()
    {
        Add<AllianceInformationPanel>((window, player) => window.SetAlliance(player.GetAllianceUid()));
        Add<AllianceJoinPanel>((window, player) => window.SetAlliance(player.GetAllianceUid()));
        Add<AllianceLogPanel>((_, player) =>
        {
            if (player.NetworkAlliance is { notifications: { Count: 0 } log })
                log.AddRange(SampleInbox.Read(player).Where(one => one.category == NotificationCategory.Alliance));
        });
        Add<AllianceInvitePopupPanel>((window, player) => window.Init(player.NetworkAlliance!));
    }
}
