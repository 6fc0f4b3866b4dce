/*
 * Holds language keys, not display texts: a caller has to pass them to a lookup, as QueueTexts
 * does with UnitsTextTag and GetText.
 */
namespace Solvane.Widgets.Localization;

/// <summary>Words that many windows share.</summary>
[LanguageKeys]
public static class LanguageDefines
{
    public const string CompletingTextTag = "completing_text";
    public const string UpgradingTextTag = "upgrading_text";
    /// <summary>
    /// TroopTimerDescription declares a constant of this name with another key, and inside that
    /// class its own one wins.
    /// </summary>
    public const string TrainingTextTag = "training_text";
    public const string ProducingTextTag = "producing_text";
    public const string HealingTextTag = "healing_text";
    public const string UnitsTextTag = "units_text";
    /// <summary>
    /// Not the key that TextUtils.Owned uses, which is "have_text".
    /// </summary>
    public const string ItemHaveTag = "item_have_text";
    public const string CancelTextTag = "cancel_text";
    public const string AvailableTextTag = "available_text";
    public const string AllianceMissionTextTag = "alliance_mission_text";
    public const string DailyMissionTextTag = "daily_mission_text";
}
