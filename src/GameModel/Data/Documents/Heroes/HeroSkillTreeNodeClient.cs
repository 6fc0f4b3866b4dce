/*
 * Places one hero skill in the tree, identifying it by subtype string.
 */
namespace Solvane.GameModel.Data;

[Document("hero_skill_tree_node", Client = true)]
public partial class HeroSkillTreeNodeClient : ClientGameMold
{
    [Key] public string? hero_skill_subtype;
    [Key] public int x;
    [Key] public int y;
}
