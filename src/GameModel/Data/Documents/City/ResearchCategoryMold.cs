/*
 * Names a research category; ResearchCategoryClient shares its type key for display.
 */
namespace Solvane.GameModel.Data;

[Document("research_category", Runtime = typeof(ResearchCategory))]
public partial class ResearchCategoryMold : JsonGameMold, INameable
{
    [Key] public string? name;

    public string? GetName() => name;
}
