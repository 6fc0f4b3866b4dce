/*
 * Moves one shared ring to the selected plot and lets its scale pulse without end. HandleSelection
 * first calls Remove, so a new selection never stacks a second tween on the ring.
 */
namespace Solvane.Game.CityScene;

/// <summary>The ring around the selected plot.</summary>
public sealed class StructureSelectionIndicators(WorldSelectors selectors, SpriteRenderer ring)
{
    private const float Breath = 1.04f;
    private const float BreathSeconds = 0.9f;

    private float size;

    /// <summary>Shows the plot's ring at a place; null hides it.</summary>
    public void HandleSelection(SlotInstance? selectedSlot, Vector3 position)
    {
        Remove();
        if (selectedSlot == null)
            return;
        ring.Sprite = selectors.GetSelectionTemplate(WorldSelectors.GetSelectionTemplateBySlot(selectedSlot.GetSlotType()));
        if (ring.Sprite == null)
        {
            LogUtils.LogError("Unable to spawn selection indicator instance.");
            return;
        }

        // Read only once, since a stopped tween can leave the scale partway; zero means not yet
        // read. A size of 2 makes the tween start from 2.08.
        if (size == 0)
            size = ring.Transform.LocalScale.X;
        ring.Transform.Position = position;
        ring.Transform.LocalScale = new Vector3(size);
        ring.Object.SetActive(true);
        ring.Transform.ScaleTo(size * Breath, BreathSeconds).Eased(Ease.InOutSine).Loops(-1).From();
    }

    public void Remove()
    {
        Tween.KillTarget(ring.Transform);
        ring.Object.SetActive(false);
    }
}
