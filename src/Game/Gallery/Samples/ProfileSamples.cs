using System.Globalization;

namespace Solvane.Game.Gallery;

/// <summary>The windows about players: a neighbour of the sample player.</summary>
internal sealed class ProfileSamples : WindowSamples
{
    /// <summary>The first of those who live in the world already.</summary>
    private const long Neighbour = 1_000_001;

    public ProfileSamples()
    {
        Add<PlayerProfileCompact>((window, _) => window.Init(Meet()));
        Add<PlayerProfileExpanded>((window, player) => window.Init(player));
        Add<ReportPlayerPanel>((window, _) => window.Init(Meet(), null));
    }

    /// <summary>No more than a list would tell of them.</summary>
    private static Player Meet() =>
        (Player)new PlayerMold { uid = Neighbour, name = Neighbour.ToString(CultureInfo.InvariantCulture) };
}
