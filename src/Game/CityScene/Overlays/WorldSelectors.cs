/*
 * Finds the ring sprite for a selected plot in two steps: GetSelectionTemplateBySlot turns the
 * slot type into a ring shape, and GetSelectionTemplate uses the number of that shape as an index
 * into the wired list of sprites.
 */
namespace Solvane.Game.CityScene;

/// <summary>The shapes of the ring around what is selected.</summary>
public enum SelectionTemplateType
{
    /// <summary>
    /// The numbers are positions in the rings list, so a shape can only be renumbered or inserted
    /// together with its sprite.
    /// </summary>
    HQ = 0,
    Medium = 1,
    Small = 2,
    Turret = 3,
    Wall = 4,
    Network = 5,
    Airstrip = 6,
    Shelter = 7,
    HeroArmory = 8,
    SupplyYard = 9,
}

/// <summary>The rings for all kinds of plots.</summary>
public sealed class WorldSelectors : Component
{
    /// <summary>
    /// Several slot types share a shape: Factory and Barracks both give Medium, which is 1 and so
    /// picks the second sprite.
    /// </summary>
    private static readonly Dictionary<SlotType, SelectionTemplateType> types = new()
    {
        [SlotType.Headquarters] = SelectionTemplateType.HQ,
        [SlotType.Turrets] = SelectionTemplateType.Turret,
        [SlotType.Wall] = SelectionTemplateType.Wall,
        [SlotType.Uplink] = SelectionTemplateType.Small,
        [SlotType.Factory] = SelectionTemplateType.Medium,
        [SlotType.Barracks] = SelectionTemplateType.Medium,
        [SlotType.Interior] = SelectionTemplateType.Small,
        [SlotType.Exterior] = SelectionTemplateType.Small,
        [SlotType.Airstrip] = SelectionTemplateType.Airstrip,
        [SlotType.Network] = SelectionTemplateType.Network,
        [SlotType.Shelter] = SelectionTemplateType.Shelter,
        [SlotType.Condenser] = SelectionTemplateType.Medium,
        [SlotType.HeroArmory] = SelectionTemplateType.HeroArmory,
        [SlotType.RoboticsBay] = SelectionTemplateType.Medium,
        [SlotType.ExperimentationChamber] = SelectionTemplateType.Medium,
        [SlotType.AlienGeneticsLab] = SelectionTemplateType.Medium,
    };

    /// <summary>In the order of <see cref="SelectionTemplateType"/>.</summary>
    [Wired] private List<Sprite> rings = [];

    /// <summary>The ring of dropships on the world map.</summary>
    [Wired] public Sprite? SelectionDropship { get; set; }

    /// <summary>
    /// A slot type without an entry is logged and gets Small, so the caller has a usable shape in
    /// any case.
    /// </summary>
    public static SelectionTemplateType GetSelectionTemplateBySlot(SlotType slotType)
    {
        if (types.TryGetValue(slotType, out SelectionTemplateType type))
            return type;
        LogUtils.LogWarning($"No selection for slot type: {slotType} falling back to small selection type");
        return SelectionTemplateType.Small;
    }

    /// <summary>
    /// Null when the list is too short for the shape, instead of an exception.
    /// </summary>
    public Sprite? GetSelectionTemplate(SelectionTemplateType type) => rings.ElementAtOrDefault((int)type);
}
