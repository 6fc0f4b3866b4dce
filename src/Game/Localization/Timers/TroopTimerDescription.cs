/*
 * Puts a troop timer into words: whether it heals or trains, and how many of which unit. Both
 * public methods pass the timer through IsTroop first and answer with an empty string if it is of
 * another type.
 */
using System.Diagnostics.CodeAnalysis;

namespace Solvane.Game.Localization;

[LanguageKeys]
public sealed class TroopTimerDescription : ITimerDescription
{
    public const string HealingTextTag = "timer_action_troop_healing";
    public const string TrainingTextTag = "timer_action_troop_training";

    public string GetTimerActionName(ITimer timer)
    {
        if (!IsTroop(timer, out var troop))
            return "";
        // Only the hospital's queue heals; a timer from any other queue is described as training.
        bool healing = troop.GetQueue().subtype == ProductionQueueTypeConverter.Get(ProductionQueueType.Hospital);
        return LanguageContext.GetText(healing ? HealingTextTag : TrainingTextTag);
    }

    public string GetTimerActionDescription(ITimer timer) => IsTroop(timer, out var troop)
        ? SharedTextUtils.ToString(troop.unit.Quantity) + " " + LanguageContext.GetServerLanguageEntry(troop.unit.Name)
        : "";

    /// <summary>
    /// Logs a timer of the wrong type, or null. The attribute lets callers use the timer without a
    /// null check once this returns true.
    /// </summary>
    private static bool IsTroop(ITimer timer, [NotNullWhen(true)] out TroopTimer? troop)
    {
        troop = timer as TroopTimer;
        if (troop == null)
            FrameworkLogger.Error("Timer not a TroopTimer: " + timer);
        return troop != null;
    }
}
