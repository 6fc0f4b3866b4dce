/*
 * Joins the placed nodes of a research tree with their links.
 */
namespace Solvane.GameModel.Data;

[Document("research_tree", Client = true)]
public partial class ResearchTreeClient : ClientGameMold
{
    [Key] public ResearchTreeNodeClient[]? nodes;
    [Key] public ResearchLinkClient[]? links;
}
