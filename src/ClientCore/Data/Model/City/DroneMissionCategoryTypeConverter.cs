/*
 * Translates drone mission categories between enum values and subtype strings through one shared
 * table.
 */
namespace Solvane.ClientCore.Data;

public static class DroneMissionCategoryTypeConverter
{
    /// <summary>
    /// Both Get overloads read these pairs, so a new enum member needs a row here too.
    /// </summary>
    private static readonly SubtypeTable<DroneMissionCategoryType> Table = new()
    {
        { DroneMissionCategoryType.Collect, "collect" },
        { DroneMissionCategoryType.Rescue, "rescue" },
        { DroneMissionCategoryType.Salvage, "salvage" },
    };

    public static DroneMissionCategoryType Get(string? subtype) => Table.Get(subtype);

    public static string Get(DroneMissionCategoryType type) => Table.Get(type);
}
