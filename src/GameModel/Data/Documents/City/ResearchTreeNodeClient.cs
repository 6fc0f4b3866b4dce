/*
 * Places the research that a subtype names at a tree position.
 */
namespace Solvane.GameModel.Data;

[Document("research_tree_node", Client = true)]
public partial class ResearchTreeNodeClient : ClientGameMold
{
    [Key] public string? research_subtype;
    [Key] public int x;
    [Key] public int y;
}
