/*
 * Translates between objective categories and their subtypes, both ways, through one static table.
 * A failed lookup reports an error and falls back, to Structure for a subtype and to category1 for
 * a type. The two fallbacks name the same category and should change together.
 */
namespace Solvane.GameModel.Data;

/// <summary>Unlike its kin this one never throws, so that an objective of an unknown category still shows somewhere.</summary>
public static class ObjectiveCategoryTypeConverter
{
    // The numbers of the subtypes leave out the hidden category.
    private static readonly SubtypeTable<ObjectiveCategoryType> table = new(
        OnUnknown.Error("ObjectiveCategoryType subtype not mapped: {0}", ObjectiveCategoryType.Structure),
        OnUnknown.Error("ObjectiveCategoryType type not mapped: {0}", "category1"))
    {
        { ObjectiveCategoryType.Structure, "category1" },
        { ObjectiveCategoryType.Research, "category2" },
        { ObjectiveCategoryType.Troops, "category3" },
        { ObjectiveCategoryType.Defences, "category4" },
        { ObjectiveCategoryType.Hero, "category5" },
        { ObjectiveCategoryType.Key, "category6" },
        { ObjectiveCategoryType.Chapter, "category7" },
        { ObjectiveCategoryType.Hidden, "hidden" },
        { ObjectiveCategoryType.Crafting, "category8" },
        { ObjectiveCategoryType.Expertise, "category9" },
        { ObjectiveCategoryType.Expeditions, "category10" },
        { ObjectiveCategoryType.Alliance, "category11" },
        { ObjectiveCategoryType.ChapterObjective, "category12" },
        { ObjectiveCategoryType.Assignments, "category13" },
        { ObjectiveCategoryType.ObjectiveRush, "category14" },
        { ObjectiveCategoryType.MapSequential, "category15" },
        { ObjectiveCategoryType.MapSequentialChapters, "category16" },
    };

    /// <summary>
    /// The fallback reaches further than display: Objective.CalculateReward picks its percentage by
    /// this result, so an unknown subtype is treated as a structure there.
    /// </summary>
    public static ObjectiveCategoryType Get(string? subtype) => table.Get(subtype);

    /// <summary>
    /// Take the subtype from here and do not build it from the enum number: Chapter is 6 and gives
    /// category7, while Crafting is 8 and gives category8.
    /// </summary>
    public static string Get(ObjectiveCategoryType type) => table.Get(type);
}
