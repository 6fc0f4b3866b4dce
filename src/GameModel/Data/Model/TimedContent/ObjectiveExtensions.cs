/*
 * Checks priority objectives against the requirements of their level mold.
 */
namespace Solvane.GameModel.Data;

public static class ObjectiveExtensions
{
    /// <summary>
    /// Takes the player and home to check from the caller. Without a level mold the answer is
    /// false, not an error.
    /// </summary>
    public static bool IsComplete(this PriorityObjective priorityObjective, Player? player, City? home) =>
        priorityObjective.GetObjectiveLevelMold() is { } level && RequirementUtils.CheckRequirementsMet(player, home, level.requirements);

    /// <summary>Whether the current player has reached it.</summary>
    public static bool IsComplete(this PriorityObjective priorityObjective) =>
        priorityObjective.GetObjectiveLevelMold() is { } level && RequirementUtils.CheckRequirementsMet(level.requirements);
}
