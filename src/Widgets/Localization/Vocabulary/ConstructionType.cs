namespace Solvane.Widgets.Localization;

/// <summary>The looks of a building site.</summary>
public enum ConstructionType
{
    Headquarters, Interior, Exterior, Barracks, Walls, Airstrip, Turret, Network, HeroArmory, RoboticsBay, ExperimentationChamber,
    AlienGeneticsLab, None,
}
