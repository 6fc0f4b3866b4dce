namespace Solvane.Game.Gallery;

/// <summary>The windows about alliances: that of the sample player.</summary>
internal sealed class AllianceSamples : WindowSamples
{
    public AllianceSamples()
    {
        Add<AllianceInformationPanel>((window, player) => window.SetAlliance(player.GetAllianceUid()));
        Add<AllianceJoinPanel>((window, player) => window.SetAlliance(player.GetAllianceUid()));
        Add<AllianceInvitePopupPanel>((window, player) => window.Init(player.NetworkAlliance!));
    }
}
