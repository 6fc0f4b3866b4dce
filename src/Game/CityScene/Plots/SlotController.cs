/*
 * Keeps the list of plots, which SlotInstance fills and empties by calling Add and Remove as plots
 * are created and destroyed. Structure events and HandleStructureState look up the plot by type or
 * subtype and number, then tell it what to show. The plots in turn take their templates, the
 * parent for their models and the wall from here.
 */
namespace Solvane.Game.CityScene;

/// <summary>Knows all plots of the city and puts up on them what the player has built.</summary>
public sealed class SlotController : Component, ISlotController
{
    private static readonly SingleComponent<SlotController> single = new();
    private readonly List<SlotInstance> slots = [];

    /// <summary>
    /// Demolition and moves are handled here; other kinds of structure event pass without effect.
    /// </summary>
    public SlotController() => this.Listen(hub => hub.StructureEvent, (_, args) =>
    {
        if (args.EventType == StructureEventType.StructureDemolished)
            SetSlotToEmpty(args.Structure);
        else if (args is StructureMoveEventArgs moved)
            Move(moved.Structure, moved.formerPosition);
    });

    [Wired] public StructureInstance StructureTemplate { get; set; } = null!;

    [Wired] public SpriteRenderer ConstructionTemplate { get; set; } = null!;

    /// <summary>Where the models stand in the scene.</summary>
    [Wired] private SceneObject cityObjectGroup = null!;

    [Wired] private CityWall cityWall = null!;

    /// <summary>Lies where a large airstrip needs the room.</summary>
    public SceneObject? AirStripWaterPipe3 { get; set; }

    public CityWall Wall => cityWall;

    public Transform Models => cityObjectGroup.Transform;

    /// <summary>Null outside the game scene.</summary>
    public static SlotController? GetSlotController() => single.Instance;

    public IReadOnlyList<SlotInstance> GetSlotInstances() => slots;

    /// <summary>
    /// The first plot with a given type and number stays. A second one is only logged, so no lookup
    /// finds it.
    /// </summary>
    public void Add(SlotInstance slot)
    {
        if (slots.Exists(one => one.SlotType == slot.SlotType && one.SlotPosition == slot.SlotPosition))
            LogUtils.LogWarning($"Attempted to register multiple indentical slots: {slot.SlotType} @ {slot.SlotPosition}");
        else
            slots.Add(slot);
    }

    public void Remove(SlotInstance slot) => slots.Remove(slot);

    /// <summary>
    /// Plots whose scene object is already gone are passed over, even while they are still in the
    /// list.
    /// </summary>
    public SlotInstance? Get(SlotType slotType, int position) =>
        slots.Find(slot => !slot.IsGone() && slot.SlotType == slotType && slot.SlotPosition == position);

    public SlotInstance? Get(string slotSubtype, int position) =>
        slots.Find(slot => !slot.IsGone() && slot.SlotPosition == position && slot.GetSlotSubtype() == slotSubtype);

    /// <summary>Null for a structure without a plot in the city.</summary>
    public SlotInstance? Get(Structure? structure) =>
        structure?.Slot?.subtype is { } slot ? Get(slot, structure.Position) : null;

    public void SetSlotToEmpty(Structure structure)
    {
        // A plot that by now shows another structure keeps it; only an empty plot or this
        // structure's own model is cleared.
        if (Get(structure) is { } slot && (slot.StructureObject is not { } model || model.GetStructure() == structure))
            Empty(slot);
    }

    public void HandleStructureState(Structure structure)
    {
        if (Get(structure) is not { } slot)
            return;
        // The site comes first: taking it away switches the plot's outline on, and the structure's
        // model switches it off again. In the opposite order a finished building of level 3 would
        // stand there with the outline showing.
        slot.SpawnConstruction(structure.IsUpgrading() ? structure : null);
        // At level 0 there is no model yet, only the building site if work is going on.
        slot.SpawnStructure(structure.Level < 1 ? null : structure);
    }

    protected override void HandleCreated() => single.Take(this);

    private static void Empty(SlotInstance slot)
    {
        slot.ClearConstruction();
        slot.ClearStructure();
        slot.EnableUpgradeIndicator(false);
    }

    private void Move(Structure structure, int formerPosition)
    {
        // The structure must already carry its new position, because HandleStructureState finds
        // the new plot by it; the old plot can only be found by the number from the event.
        if (Get(structure.Slot!.subtype, formerPosition) is { } former)
            Empty(former);
        HandleStructureState(structure);
    }
}
