/*
 * Names a category of drone missions; each DroneMissionMold nests one such document.
 */
namespace Solvane.GameModel.Data;

[Document("drone_mission_category", Runtime = typeof(DroneMissionCategory))]
public partial class DroneMissionCategoryMold : JsonGameMold, INameable
{
    [Key] public string? name;

    public string? GetName() => name;
}
