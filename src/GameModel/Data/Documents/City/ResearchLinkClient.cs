/*
 * Describes one link of a research tree by type, row and column.
 */
namespace Solvane.GameModel.Data;

[Document("research_link", Client = true)]
public partial class ResearchLinkClient : ClientGameMold
{
    [Key] public string? link_type;
    [Key] public int row;
    [Key] public int column;
}
