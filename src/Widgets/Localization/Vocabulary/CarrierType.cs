namespace Solvane.Widgets.Localization;

/// <summary>The classes of dropships, and the two trucks that travel like them.</summary>
public enum CarrierType
{
    Generic, Combat, Speed, Contest, Cargo, Build, Peace,
}

/// <summary>The result pictures of battle reports and notifications.</summary>
public enum CombatResultSprites
{
    DefeatIcon, DefeatBanner, DrawIcon, DrawBanner, VictoryIcon, VictoryBanner, SmallBannerDraw, SmallBannerDefeat, SmallBannerVictory,
}
