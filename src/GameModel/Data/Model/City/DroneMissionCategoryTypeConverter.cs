/*
 * Translates drone mission categories to and from their subtype strings through one shared table,
 * so a new enum member needs an entry there as well.
 */
namespace Solvane.GameModel.Data;

public static class DroneMissionCategoryTypeConverter
{
    private static readonly SubtypeTable<DroneMissionCategoryType> table = new()
    {
        { DroneMissionCategoryType.Collect, "collect" },
        { DroneMissionCategoryType.Rescue, "rescue" },
        { DroneMissionCategoryType.Salvage, "salvage" },
    };

    public static DroneMissionCategoryType Get(string? subtype) => table.Get(subtype);

    public static string Get(DroneMissionCategoryType type) => table.Get(type);
}
