namespace Solvane.Game.Gallery;

/// <summary>The windows that the HUD opens by itself.</summary>
internal sealed class HudSamples : WindowSamples
{
    public HudSamples() =>
        Add<NuclearLaunchPopupPanel>((window, _) => window.Init("Night Watch", "[NW]", GameScene.GetSiloDescription(SiloType.TopLeft), (113, 488), (120, 400)));
}
