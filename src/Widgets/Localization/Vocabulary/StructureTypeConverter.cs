/*
 * Converts between structures and their document names. Both Get overloads go through the one
 * table Subtypes, so a row serves both directions, and each of the 28 members of StructureType has
 * one.
 */
using static Solvane.Widgets.Localization.StructureType;

namespace Solvane.Widgets.Localization;

/// <summary>Structures as the documents name them.</summary>
public static class StructureTypeConverter
{
    /// <summary>
    /// The names are written out because some don't follow the member: Containment is
    /// "hostilecontainment", Wall is "walls" and SituationRoom is "war_room". Unlike the table of
    /// SlotTypeConverter, this one is given no fallbacks of its own, so an unknown value is handled
    /// by SubtypeTable's defaults.
    /// </summary>
    public static readonly SubtypeTable<StructureType> Subtypes = new()
    {
        { Headquarters, "headquarters" },
        { OilRig, "oilrig" },
        { HydroponicFarm, "hydroponicfarm" },
        { AlloyRefinery, "alloyrefinery" },
        { BlackMarket, "blackmarket" },
        { SupplyDepot, "supplydepot" },
        { Barracks, "barracks" },
        { CommandPost, "commandpost" },
        { SatelliteUplink, "satelliteuplink" },
        { MedicalBay, "medicalbay" },
        { Factory, "factory" },
        { GlobalNetwork, "globalnetwork" },
        { Containment, "hostilecontainment" },
        { ResearchLab, "researchlab" },
        { Engineering, "engineering" },
        { SecurityStation, "securitystation" },
        { Wall, "walls" },
        { Turret, "turret" },
        { Airstrip, "airstrip" },
        { StrategicOutpost, "outpost_strategic" },
        { HarvestOutpost, "outpost_harvest" },
        { SituationRoom, "war_room" },
        { Shelter, "shelter" },
        { ShardCondenser, "shardcondenser" },
        { HeroArmory, "hero_armory" },
        { RoboticsBay, "robotics_bay" },
        { ExperimentationChamber, "experimentation_chamber" },
        { AlienGeneticsLab, "alien_genetics_lab" },
    };

    public static string Get(StructureType type) => Subtypes.Get(type);

    public static StructureType Get(string? subtype) => Subtypes.Get(subtype);
}
