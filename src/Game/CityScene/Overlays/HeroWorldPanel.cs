/*
 * Bases its answer on the current hero's unspent general or monster skill points, not on the
 * structure, and refreshes on hero and hero skill events.
 */
namespace Solvane.Game.CityScene;

/// <summary>Glows while the hero can learn something.</summary>
public sealed class HeroWorldPanel : AttentionWorldPanel
{
    public HeroWorldPanel()
    {
        this.Follow(hub => hub.HeroSkillEvent, Refresh);
        this.Follow(hub => hub.HeroEvent, Refresh);
    }

    protected override bool NeedsPlayer(Structure structure) =>
        Player.GetCurrentHero() is { } hero && (hero.GetAvailableGeneralSkillPoints() > 0 || hero.GetAvailableMonsterSkillPoints() > 0);
}
