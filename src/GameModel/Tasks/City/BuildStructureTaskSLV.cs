/*
 * Builds in the player's current home, which the base constructor looks up, and adds the premium
 * price to the command when the build is instant.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Builds a structure at home.</summary>
public sealed class BuildStructureTaskSLV(
    string structureSubtype, ISlotIdentifier? slotIdentifier,
    bool instantFinish = false, ActionLocation location = ActionLocation.Structure)
    : BuildStructureTask(structureSubtype, slotIdentifier, instantFinish, location)
{
    protected override void AddCustomParams(TaskCommand command) => command.Optional(WireWords.PremiumCost, premiumCost, instantFinish);
}
