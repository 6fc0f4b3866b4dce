/*
 * Orders hero ranks from hero_private at 0 to hero_general at 7, so a greater value is a higher
 * rank.
 */
namespace Solvane.Widgets.Localization;

public enum HeroRankType
{
    hero_private, hero_corporal, hero_sergeant, hero_lieutenant, hero_captain, hero_major, hero_colonel, hero_general,
}
