namespace Solvane.Widgets.Localization;

/// <summary>The broad classes of units. Marches sort units of one tier by these numbers.</summary>
public enum UnitTypes
{
    LightInfantry, HeavyInfantry, GroundVehicle, AirVehicle, BasicDefense, AdvancedDefense, ExperimentalDefense, AirDefense,
    SpecializedInfantry, SpecializedVehicle,
}
