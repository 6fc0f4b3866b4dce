namespace Solvane.Game.CityScene;

/// <summary>A panel that floats over one structure. It is bound once, and shown and hidden from then on.</summary>
public abstract class StructureWorldPanel : Component, ICityOverlay
{
    [Wired] private Animator? animator;

    private Structure? structure;
    private SlotInstance? slot;

    public virtual OverlayRank Rank => OverlayRank.Plate;

    public virtual Vector2 Extent => UIRect!.Rect.Size;

    public bool HasStructure() => structure != null;

    public Structure? GetStructure() => structure;

    public SlotInstance? GetSlot() => slot;

    public virtual void SetStructure(Structure? newStructure)
    {
        if (newStructure == null)
        {
            LogUtils.LogError("Structure should not be null.");
            return;
        }

        structure = newStructure;
        slot = SlotController.GetSlotController()?.Get(newStructure);
        if (slot == null)
            LogUtils.LogError("structure was not null, but structure slot was null.");
    }

    /// <summary>Its structure is gone; another one of the kind may take its place.</summary>
    public void Release()
    {
        (structure, slot) = (null, null);
        SetShown(false);
    }

    public void SetShown(bool shown) => Object.SetActive(shown);

    /// <summary>Takes turns with another panel over the same structure, or stays.</summary>
    public void SetFading(bool fading) => animator?.SetTrigger(fading ? "Fade" : "NoAnim");
}
