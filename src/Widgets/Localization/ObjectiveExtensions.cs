/*
 * Builds titles for objectives and daily tasks by putting a formatted number into a localized
 * name, which serves as the format string.
 */
namespace Solvane.Widgets.Localization;

[LanguageKeys]
public static class ObjectiveExtensions
{
    /// <summary>
    /// Key of the text that replaces a name without a server entry; it goes through the same
    /// formatting.
    /// </summary>
    private const string Unknown = "unknown_text";

    /// <summary>What a level of the objective asks for: "Headquarters at level 5", "Train 50 Marines".</summary>
    public static string GetTitle(this Objective objective, int level)
    {
        // Only the first requirement counts. A missing level, or missing or empty requirements,
        // give 0.
        long asked = objective.GetLevelAt(level)?.requirements is [var first, ..] ? first.Quantity : 0;
        // At level 5 a structure shows 5. With a first quantity of 4, troops show 4 and a hero
        // shows 5. Other categories get -1.
        long number = ObjectiveCategoryTypeConverter.Get(objective.Category?.subtype) switch
        {
            ObjectiveCategoryType.Structure or ObjectiveCategoryType.Research => level,
            ObjectiveCategoryType.Troops or ObjectiveCategoryType.Defences or ObjectiveCategoryType.Key => asked,
            ObjectiveCategoryType.Hero => asked + 1,
            _ => -1,
        };
        return StringUtils.SafeFormat(LanguageContext.GetServerLanguageEntry(objective.Name) ?? LanguageContext.GetText(Unknown),
            SharedCostUtils.LargeValueFormat(number));
    }

    /// <summary>What the daily task asks for: "Hunt 5 invaders".</summary>
    public static string GetTitle(this Trial trial) =>
        StringUtils.SafeFormat(LanguageContext.GetServerLanguageEntry(trial.Name) ?? LanguageContext.GetText(Unknown),
            SharedCostUtils.LargeValueFormat(trial.MaxProgress));
}
