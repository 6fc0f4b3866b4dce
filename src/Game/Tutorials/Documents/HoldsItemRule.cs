/*
 * Passes while the current player's inventory holds at least one of the item, as a prerequisite or
 * as a step rule that otherwise reports the step skipped.
 */
using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>Explains an item only to players who have it.</summary>
public sealed class HoldsItemRule(string item) : ClientTutorialValidationRule, IClientTutorialPrerequisite
{
    public bool CheckPrerequisiteMet() => Player.GetCurrentPlayer()?.Inventory.Get(item) is { Quantity: > 0 };

    public override bool IsComplete() => false;

    public override bool IsInvalid() => false;

    public override bool IsSkipped() => !CheckPrerequisiteMet();
}
