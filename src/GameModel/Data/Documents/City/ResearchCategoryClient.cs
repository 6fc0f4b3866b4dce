/*
 * Gives the tree and the translated description shown for a research category.
 */
namespace Solvane.GameModel.Data;

[Document("research_category", Client = true)]
public partial class ResearchCategoryClient : ClientGameMold
{
    [Key] public ResearchTreeClient? research_tree;
    [Key] public TranslateEntryClient? description;
}
