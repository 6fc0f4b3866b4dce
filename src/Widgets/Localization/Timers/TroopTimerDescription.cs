/*
 * Describes timers of troops that are trained, built or healed. The queue's subtype decides the
 * verb, and QueueTexts words the troops. A timer of another class gives empty strings and a logged
 * error.
 */
using System.Diagnostics.CodeAnalysis;

namespace Solvane.Widgets.Localization;

[LanguageKeys]
public sealed class TroopTimerDescription : ITimerDescription
{
    /// <summary>
    /// Shares its name with a constant in LanguageDefines but holds another key.
    /// </summary>
    public const string HealingTextTag = "timer_action_troop_healing";
    public const string TrainingTextTag = "timer_action_troop_training";
    /// <summary>
    /// Serves each queue other than hospital and infantry, so vehicles are built, not trained.
    /// </summary>
    public const string BuildingTextTag = "timer_action_building";

    public string GetTimerActionName(ITimer timer) => IsTroop(timer, out var troop) ? GetActionName(troop.GetQueue().subtype) : "";

    /// <summary>What a queue does with its troops.</summary>
    public static string GetActionName(string? queue) => LanguageContext.GetText(ProductionQueueTypeConverter.Get(queue) switch
    {
        ProductionQueueType.Hospital => HealingTextTag,
        ProductionQueueType.Infantry => TrainingTextTag,
        _ => BuildingTextTag,
    });

    /// <summary>
    /// An empty queue falls back to the timer's own unit. Otherwise the whole queue counts: batches
    /// of 20 and 9 Marines read "29 x Marines".
    /// </summary>
    public string GetTimerActionDescription(ITimer timer) => IsTroop(timer, out var troop)
        ? QueueTexts.Describe(troop.GetQueue().IsEmpty() ? [troop.unit] : troop.GetQueue().units)
        : "";

    private static bool IsTroop(ITimer timer, [NotNullWhen(true)] out TroopTimer? troop)
    {
        troop = timer as TroopTimer;
        if (troop == null)
            LogUtils.LogError("Timer not a TroopTimer: " + timer);
        return troop != null;
    }
}
