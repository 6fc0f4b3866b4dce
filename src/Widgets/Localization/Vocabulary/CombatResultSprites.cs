namespace Solvane.Widgets.Localization;

/// <summary>The result pictures of battle reports and notifications.</summary>
public enum CombatResultSprites
{
    DefeatIcon, DefeatBanner, DrawIcon, DrawBanner, VictoryIcon, VictoryBanner, SmallBannerDraw, SmallBannerDefeat, SmallBannerVictory,
}
