/*
 * Names a mission category with a quantity and an alliance flag; MissionMold nests it whole.
 */
namespace Solvane.GameModel.Data;

[Document("mission_category", Runtime = typeof(MissionCategory))]
public partial class MissionCategoryMold : JsonGameMold, INameable
{
    [Key] public string? name;
    [Key] public int quantity;
    [Key] public bool require_alliance;

    public string? GetName() => name;
}
