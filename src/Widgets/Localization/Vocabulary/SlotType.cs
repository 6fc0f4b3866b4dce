namespace Solvane.Widgets.Localization;

/// <summary>The plots of a city, by what may stand on them.</summary>
public enum SlotType
{
    Headquarters, Turrets, Wall, Uplink, Factory, Barracks, Interior, Exterior, Airstrip, Network,
    Outpost = 10, Shelter, Condenser, HeroArmory, RoboticsBay, ExperimentationChamber, AlienGeneticsLab,
}
