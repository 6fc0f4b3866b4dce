/*
 * Pairs one skill level's requirements with the stats that belong to it.
 */
namespace Solvane.GameModel.Data;

[Document("hero_skill_level", Runtime = typeof(HeroSkillLevel))]
public partial class HeroSkillLevelMold : JsonGameMold
{
    [Key] public RequirementMold[]? requirements;
    [Key] public StatMold[]? stats;
}
