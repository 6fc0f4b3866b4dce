/*
 * Numbers the structures of a city from 0 to 27 without a gap; the written 10 and 20 agree with
 * the running count.
 */
namespace Solvane.Widgets.Localization;

/// <summary>Every kind of structure that a city can hold.</summary>
public enum StructureType
{
    Headquarters, OilRig, HydroponicFarm, AlloyRefinery, BlackMarket, SupplyDepot, Barracks, CommandPost, SatelliteUplink, MedicalBay,
    Factory = 10, GlobalNetwork, Containment, ResearchLab, Engineering, SecurityStation, Wall, Turret, Airstrip, StrategicOutpost,
    HarvestOutpost = 20, SituationRoom, Shelter, ShardCondenser, HeroArmory, RoboticsBay, ExperimentationChamber, AlienGeneticsLab,
}
