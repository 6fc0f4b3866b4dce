namespace Solvane.Widgets.Localization;

public enum HeroAvatarType
{
    hero_avatar_male_1, hero_avatar_female_1, hero_avatar_male_2, hero_avatar_female_2, hero_avatar_male_3, hero_avatar_female_3,
}

public enum HeroRankType
{
    hero_private, hero_corporal, hero_sergeant, hero_lieutenant, hero_captain, hero_major, hero_colonel, hero_general,
}

/// <summary>What the hero's armory shows; the first four are the hero's gear slots.</summary>
public enum HeroArmoryCategoryType
{
    Helmet, Chest, Weapon, Boots, CraftingComponent,
}
