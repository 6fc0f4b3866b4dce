/*
 * Lays out a skill tree on the client from nodes, links, and column and row numbers.
 */
namespace Solvane.GameModel.Data;

[Document("hero_skill_tree", Client = true)]
public partial class HeroSkillTreeClient : ClientGameMold
{
    [Key] public HeroSkillTreeNodeClient[]? nodes;
    [Key] public ResearchLinkClient[]? links;
    [Key] public int[]? columns;
    [Key] public int[]? rows;
}
