namespace Solvane.Game.Gallery;

/// <summary>The windows about alliances: one of the neighbours'.</summary>
internal sealed class AllianceSamples : WindowSamples
{
    public AllianceSamples()
    {
        Add<AllianceInformationPanel>((window, _) => window.SetAlliance(Neighbours));
        Add<AllianceJoinPanel>((window, _) => window.SetAlliance(Neighbours));
        Add<AllianceInvitePopupPanel>((window, _) => window.Init(new Alliance(new AllianceMold()) { Name = "Ninth Watch", Tag = "NWT", Icon = 3 }));
    }

    private static long Neighbours => 1;
}
