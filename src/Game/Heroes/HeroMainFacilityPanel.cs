/*
 * Shows where the hero is and how many general and monster skill points it can spend. Init reads
 * the points from the hero it is given but the place from the current player, who must exist by
 * then.
 */
namespace Solvane.Game.Heroes;

/// <summary>A hero who can lead: where it is, and how many points it can spend.</summary>
[LanguageKeys]
public sealed class HeroMainFacilityPanel : Component
{
    private const string InFacility = "in_facility";
    private const string Deployed = "deployed";
    private const string Outpost = "outpost_text";

    [Wired] private CountBadge heroSkillsCounter = null!;
    [Wired] private CountBadge invaderSkillsCounter = null!;
    [Wired] private Label status = null!;
    [Wired] private Image statusIcon = null!;

    public void Init(Hero hero)
    {
        heroSkillsCounter.SetWholeValue(hero.GetAvailableGeneralSkillPoints());
        invaderSkillsCounter.SetWholeValue(hero.GetAvailableMonsterSkillPoints());
        Player player = Player.GetCurrentPlayer()!;
        status.Text = DescribePlace(player);
        // Only the march decides the icon, so a hero in an outpost gets the home icon beside the
        // outpost's name.
        SpriteResourceUtils.SetBundleSprite(player.GetHeroMarch() == null ? "hero_status_home" : "hero_status_deployed", statusIcon);
    }

    /// <summary>
    /// A march is checked first, so the city matters only without one.
    /// </summary>
    private static string DescribePlace(Player player) =>
        player.GetHeroMarch() != null ? LanguageContext.GetText(Deployed)
        : player.GetHeroCity() is { } city && !city.IsHome() ? $"{LanguageContext.GetText(Outpost)} {PlayerTexts.GetName(city)}"
        : LanguageContext.GetText(InFacility);
}
