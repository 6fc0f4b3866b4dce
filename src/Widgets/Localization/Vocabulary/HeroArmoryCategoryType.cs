namespace Solvane.Widgets.Localization;

/// <summary>What the hero's armory shows; the first four are the hero's gear slots.</summary>
public enum HeroArmoryCategoryType
{
    Helmet, Chest, Weapon, Boots, CraftingComponent,
}
