/*
 * Holds just a category name, exposed through INameable for ObjectiveMold.category.
 */
namespace Solvane.GameModel.Data;

[Document("objective_category", Runtime = typeof(ObjectiveCategory))]
public partial class ObjectiveCategoryMold : JsonGameMold, INameable
{
    [Key] public string? name;

    public string? GetName() => name;
}
