namespace Solvane.Game.Gallery;

/// <summary>The windows about the hero.</summary>
internal sealed class HeroSamples : WindowSamples
{
    public HeroSamples() => Add<HeroLevelUpPanel>((window, _) => window.Init(10));
}
