/*
 * Recolours the empty plots of the player's home by whether anything can be built there.
 * RefreshIndicators walks the slots, CanBuildOn answers yes, no or unknown, and SetLook applies a
 * yes or no. It subscribes to no event, so a caller has to run it again after a change.
 */
namespace Solvane.Game.CityScene;

/// <summary>Lets empty plots shine on which something can be built now.</summary>
public sealed class PlotAvailableIndicators
{
    private static readonly Colour enabledColour = new(0.75f, 0.95f, 1, 0.85f);
    private static readonly Colour disabledColour = new(0.8f, 0.95f, 1, 0.3f);
    private static readonly Colour enabledShadow = new(0, 0, 0, 0.14f);
    private static readonly Colour disabledShadow = new(0, 0, 0, 0.08f);

    public void RefreshIndicators(Player? player)
    {
        if (player?.GetHome() is not { } city || SlotController.GetSlotController() is not { } plots)
            return;
        foreach (SlotInstance slot in plots.GetSlotInstances())
        {
            // An occupied plot, or one with an unknown answer, keeps the look it had.
            if (city.GetStructureBySlot(slot) == null && CanBuildOn(city, slot) is { } available)
                SetLook(slot, available);
        }
    }

    /// <summary>Null when nothing is known of the plot.</summary>
    private static bool? CanBuildOn(City city, SlotInstance slot)
    {
        if (SharedPlayerUtils.GetInstanceManager()?.StructureCache.GetAllowedStructures(slot.GetSlotSubtype()) is not { } allowed)
        {
            LogUtils.LogWarning("No structures available for slot: " + slot.GetSlotSubtype());
            return null;
        }

        // An empty list counts as unknown, not as no. Otherwise one success is enough: if only the
        // last of three allowed structures validates, the plot shines.
        return allowed.Count == 0
            ? null
            : allowed.Exists(one => SharedStructureUtils.ValidateCanBuildAnyStructure(city, one) == StructureValidationResult.Success);
    }

    private static void SetLook(SlotInstance slot, bool available)
    {
        slot.outlineRenderer.Colour = available ? enabledColour : disabledColour;
        slot.shadowRenderer.Colour = available ? enabledShadow : disabledShadow;
        slot.glowRenderer.Enabled = slot.hammerRenderer.Enabled = available;
    }
}
