/*
 * Translates between skill categories and their subtypes in the data, in both directions.
 */
namespace Solvane.GameModel.Data;

public static class HeroSkillCategoryTypeConverter
{
    /// <summary>
    /// The first handler serves lookups by subtype, the second those by category. A new category
    /// needs a row here, or its lookup throws.
    /// </summary>
    private static readonly SubtypeTable<HeroSkillCategoryType> table = new(
        OnUnknown.Throw<HeroSkillCategoryType>("Hero skill category subtype [{0}] is not mapped to a category!"),
        OnUnknown.Throw<string>("Hero skill category type [{0}] is not mapped to a category subtype!"))
    {
        { HeroSkillCategoryType.General, "category1" },
        { HeroSkillCategoryType.Vanquish, "category2" },
    };

    public static HeroSkillCategoryType Get(string? subtype) => table.Get(subtype);

    public static string Get(HeroSkillCategoryType type) => table.Get(type);
}
