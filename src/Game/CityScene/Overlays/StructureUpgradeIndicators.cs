/*
 * Goes through the home city's structures and shows or hides a mark on each one's slot, by whether
 * it is idle, has a next level and meets that level's requirements. Marks are cloned on first need
 * and reused afterwards.
 */
namespace Solvane.Game.CityScene;

/// <summary>Marks the structures whose next level has nothing in its way but its price.</summary>
public sealed class StructureUpgradeIndicators(SpriteRenderer upgradeMark)
{
    public void RefreshIndicators(Player? player)
    {
        if (player?.GetHome() is not { } city || SlotController.GetSlotController() is not { } plots)
            return;
        foreach (Structure structure in city.structures)
        {
            // Without an allowance for its subtype a structure is skipped, and a mark already on
            // its slot stays unchanged.
            if (!city.structureAllowances.Exists(allowance => allowance.TargetSubtype == structure.subtype))
                continue;
            if (plots.Get(structure) is { } slot)
                SetMark(slot, !structure.IsUpgrading() && structure.GetNextLevel() is { } next
                    && structure.ValidateRequirements(city, next));
            else
                LogUtils.LogError($"Missing slot for structure: {StructureTypeConverter.Get(structure.subtype)}");
        }
    }

    private void SetMark(SlotInstance slot, bool shown)
    {
        // Hiding never creates a mark; the slot keeps the one it was given for later calls.
        if (shown && slot.GetUpgradeIndicator() == null)
        {
            SpriteRenderer mark = SceneObject.Clone(upgradeMark, slot.Transform);
            mark.Transform.LocalPosition = slot.UpgradeIndicatorOffset;
            slot.SetUpgradeIndicator(mark.Object);
        }

        slot.EnableUpgradeIndicator(shown);
    }
}
