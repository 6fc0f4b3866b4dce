namespace Solvane.Game.Gallery;

/// <summary>Fills the city's plots with structures of all kinds and levels, and leaves some empty.</summary>
public sealed class GalleryCity : Component
{
    private const int LevelStep = 5;
    private const int HighestLevel = 25;

    private static readonly Dictionary<SlotType, string[]> kinds = new()
    {
        [SlotType.Headquarters] = ["headquarters"],
        [SlotType.Turrets] = ["turret"],
        [SlotType.Wall] = ["walls"],
        [SlotType.Uplink] = ["satelliteuplink"],
        [SlotType.Factory] = ["factory"],
        [SlotType.Barracks] = ["barracks"],
        [SlotType.Interior] =
            ["commandpost", "medicalbay", "researchlab", "war_room", "securitystation", "hostilecontainment", "engineering", "medicalbay"],
        [SlotType.Exterior] = ["hydroponicfarm", "oilrig", "alloyrefinery", "blackmarket", "supplydepot"],
        [SlotType.Airstrip] = ["airstrip"],
        [SlotType.Network] = ["globalnetwork"],
        [SlotType.Shelter] = ["shelter"],
        [SlotType.Condenser] = ["shardcondenser"],
        [SlotType.HeroArmory] = ["hero_armory"],
        [SlotType.RoboticsBay] = ["robotics_bay"],
        [SlotType.ExperimentationChamber] = ["experimentation_chamber"],
        [SlotType.AlienGeneticsLab] = ["alien_genetics_lab"],
    };

    protected override void HandleStarted()
    {
        SlotController slots = SlotController.GetSlotController()!;
        int level = 0;
        foreach (SlotInstance slot in slots.GetSlotInstances())
        {
            string[] names = kinds[slot.SlotType];
            if (slot.SlotPosition % 7 == 6)
                continue;
            level = (level + LevelStep) % HighestLevel;
            slots.HandleStructureState(Build(names[slot.SlotPosition % names.Length], slot, level + 1), init: true);
        }
    }

    private static Structure Build(string subtype, SlotInstance slot, int level) => new(new StructureMold
    {
        type = "structure", subtype = subtype, level = level, position = slot.SlotPosition,
        slot = new SlotMold { type = "slot", subtype = slot.GetSlotSubtype() },
    });
}
