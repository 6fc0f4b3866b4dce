namespace Solvane.Widgets.Localization;

/// <summary>The broad classes of units. Marches sort units of one tier by these numbers.</summary>
public enum UnitTypes
{
    LightInfantry, HeavyInfantry, GroundVehicle, AirVehicle, BasicDefense, AdvancedDefense, ExperimentalDefense, AirDefense,
    SpecializedInfantry, SpecializedVehicle,
}

public enum ProductionQueueType
{
    Infantry, Vehicle, Defense, Hospital, Specialized,
}

/// <summary>The combat attributes of units and gear.</summary>
public enum AttributeNameTypes
{
    Attack, MonsterAttack, Defense, Health, Speed, Load,
}
