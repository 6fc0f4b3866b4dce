/*
 * Numbers the hero portraits from 0 to 5, male on even values and female on odd.
 */
namespace Solvane.Widgets.Localization;

public enum HeroAvatarType
{
    hero_avatar_male_1, hero_avatar_female_1, hero_avatar_male_2, hero_avatar_female_2, hero_avatar_male_3, hero_avatar_female_3,
}
