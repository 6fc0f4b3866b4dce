/*
 * Works out from a structure's state, without storing anything, which buttons the plot's bar
 * offers. An empty plot gets Build alone; otherwise the list starts with Information, goes on with
 * the type's own buttons from a fixed table and ends with at most one button about upgrading. The
 * same table answers what a structure is there for. The check for a free finish serves both the
 * list and the bar, which asks it again on clicks and as time passes.
 */
namespace Solvane.Game.CityScene;

/// <summary>What the plot's bar offers in which case.</summary>
public static class SlotActions
{
    /// <summary>
    /// The order within an entry counts: GetPurpose takes the first button, so a Headquarters
    /// stands for Overview and not for Operations. An entry must therefore hold at least one
    /// button.
    /// </summary>
    private static readonly Dictionary<StructureType, SlotButtonType[]> structureButtons = new()
    {
        [StructureType.Headquarters] = [SlotButtonType.Overview, SlotButtonType.Operations],
        [StructureType.OilRig] = [SlotButtonType.Collect],
        [StructureType.HydroponicFarm] = [SlotButtonType.Collect],
        [StructureType.AlloyRefinery] = [SlotButtonType.Collect],
        [StructureType.BlackMarket] = [SlotButtonType.Collect],
        [StructureType.Barracks] = [SlotButtonType.Train],
        [StructureType.CommandPost] = [SlotButtonType.Hero],
        [StructureType.SatelliteUplink] = [SlotButtonType.Scan],
        [StructureType.MedicalBay] = [SlotButtonType.Heal],
        [StructureType.Factory] = [SlotButtonType.Production],
        [StructureType.GlobalNetwork] = [SlotButtonType.Trade],
        [StructureType.Containment] = [SlotButtonType.Harvest],
        [StructureType.ResearchLab] = [SlotButtonType.Research],
        [StructureType.Engineering] = [SlotButtonType.Outposts],
        [StructureType.SecurityStation] = [SlotButtonType.Reinforcements],
        [StructureType.Wall] = [SlotButtonType.Defenses],
        [StructureType.Airstrip] = [SlotButtonType.Hangarbay],
        [StructureType.SituationRoom] = [SlotButtonType.Rally],
        [StructureType.Shelter] = [SlotButtonType.Shelter],
        [StructureType.ShardCondenser] = [SlotButtonType.Condenser],
        [StructureType.HeroArmory] = [SlotButtonType.HeroArmory],
        [StructureType.RoboticsBay] = [SlotButtonType.SpecializedProduction],
        [StructureType.ExperimentationChamber] = [SlotButtonType.SpecializedProduction],
        [StructureType.AlienGeneticsLab] = [SlotButtonType.SpecializedProduction],
    };

    /// <param name="structure">Null for an empty plot.</param>
    public static List<SlotButtonType> GetAvailableButtons(Structure? structure)
    {
        if (structure == null)
            return [SlotButtonType.Build];
        var buttons = new List<SlotButtonType> { SlotButtonType.Information };
        // At level 0 a structure offers none of its own buttons, and a type without an entry adds
        // none at any level.
        if (structure.Level > 0 && structureButtons.TryGetValue(StructureTypeConverter.Get(structure.subtype), out var own))
            buttons.AddRange(own);
        // A free finish goes before asking for help, and help before Speedup, so the three never
        // appear together. A Barracks of level 3 that is upgrading, can't finish for free and
        // can't ask for help gets Information, Train and Speedup. At the highest level, with no
        // upgrade running, nothing is added here.
        if (structure.IsUpgrading())
            buttons.Add(CanFinishNow(structure)
                ? SlotButtonType.VipComplete
                : CanAskForHelp(structure) ? SlotButtonType.RequestHelp
                : SlotButtonType.Speedup);
        else if (!structure.IsUpgradedToMax())
            buttons.Add(SlotButtonType.Upgrade);
        return buttons;
    }

    /// <summary>What the structure is there for; null for one that only stands there.</summary>
    public static SlotButtonType? GetPurpose(Structure structure) =>
        structureButtons.TryGetValue(StructureTypeConverter.Get(structure.subtype), out SlotButtonType[]? own) ? own[0] : null;

    /// <summary>The rest of the upgrade costs nothing.</summary>
    public static bool CanFinishNow(Structure structure) =>
        structure.IsUpgrading() && Player.GetCurrentPlayer()?.CheckInstantFinish(structure.GetUpgradeTimeRemaining()) == true;

    /// <summary>
    /// Without an upgrade timer there is nothing to ask help for, so the answer is false.
    /// </summary>
    private static bool CanAskForHelp(Structure structure) => structure.GetUpgradeTimer() is { } timer && TimerLists.CanAskForHelp(timer);
}
