/*
 * Maps the category subtypes of missions to enum values through one static table. An unlisted
 * subtype throws, so a new category needs an entry here too.
 */
namespace Solvane.GameModel.Data;

public static class MissionCategoryTypeConverter
{
    private static readonly SubtypeTable<MissionCategoryType> table = new(
        OnUnknown.Throw<MissionCategoryType>("Mission Category subtype not mapped: {0}"))
    {
        { MissionCategoryType.Solo, "category1" },
        { MissionCategoryType.Alliance, "category2" },
        { MissionCategoryType.Training, "category3" },
    };

    public static MissionCategoryType Get(string? subtype) => table.Get(subtype);
}
