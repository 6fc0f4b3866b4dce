/*
 * Numbers 92 kinds of unit from 0 to 91 without a gap. UnitVocabulary gives each of them one
 * entry, and for the eight regular classes it finds the member by its text, a UnitTypes name
 * followed by "_Tier" and a number, so renaming such a member breaks that lookup at run time.
 */
namespace Solvane.Widgets.Localization;

/// <summary>Every single kind of unit, by class and tier.</summary>
public enum UnitSpecificType
{
    LightInfantry_Tier1 = 0, LightInfantry_Tier2, LightInfantry_Tier3, LightInfantry_Tier4,
    HeavyInfantry_Tier1 = 4, HeavyInfantry_Tier2, HeavyInfantry_Tier3, HeavyInfantry_Tier4,
    GroundVehicle_Tier1 = 8, GroundVehicle_Tier2, GroundVehicle_Tier3, GroundVehicle_Tier4,
    AirVehicle_Tier1 = 12, AirVehicle_Tier2, AirVehicle_Tier3, AirVehicle_Tier4,
    /// <summary>
    /// This class alone has a tier 0, so its tier 1 is 17, not 16.
    /// </summary>
    BasicDefense_Tier0 = 16, BasicDefense_Tier1, BasicDefense_Tier2, BasicDefense_Tier3, BasicDefense_Tier4,
    AdvancedDefense_Tier1 = 21, AdvancedDefense_Tier2, AdvancedDefense_Tier3, AdvancedDefense_Tier4,
    ExperimentalDefense_Tier1 = 25, ExperimentalDefense_Tier2, ExperimentalDefense_Tier3, ExperimentalDefense_Tier4,
    AirDefense_Tier1 = 29, AirDefense_Tier2, AirDefense_Tier3, AirDefense_Tier4,
    Alien_Tier1 = 33, Alien_Tier2, Alien_Tier3, Alien_Tier4,
    MechInfantry_Tier4 = 37, MechVehicle_Tier4, MechAntiAir_Tier4, MechAntiPersonnel_Tier4, PrototypeInfantry_Tier4,
    PrototypeVehicle_Tier4, PrototypeAir_Tier4, PrototypeSniper_Tier4,
    BlackOps_Tier1 = 45, BlackOps_Tier2, BlackOps_Tier3, BlackOps_Tier4,
    Alien_LightInfantry_Tier4 = 49, Alien_HeavyInfantry_Tier4, Alien_AirVehicle_Tier4, Alien_Vehicle_Tier4,
    PrototypeVehicle_Tier4_Speed = 53, MechVehicle_Tier4_Attack, PrototypeInfantry_Tier4_Defense,
    /// <summary>
    /// Tiers 5 and 6 stand apart from 1 to 4, so a kind can't be computed from class and tier:
    /// LightInfantry_Tier4 is 3, but 4 is HeavyInfantry_Tier1 and LightInfantry_Tier5 is 56.
    /// </summary>
    LightInfantry_Tier5 = 56, HeavyInfantry_Tier5, GroundVehicle_Tier5, AirVehicle_Tier5, Alien_Tier5, BasicDefense_Tier5,
    AdvancedDefense_Tier5, ExperimentalDefense_Tier5, AirDefense_Tier5,
    PrototypeMechHealth_Tier4 = 65, PrototypeAirAttack_Tier4, PrototypeVehicleAttack_Tier4, PrototypeAirSpeed_Tier4,
    PrototypeAirDefense_Tier4,
    Scavengers_Tier1 = 70, Scavengers_Tier2, Scavengers_Tier3, Scavengers_Tier4, Scavengers_Tier5,
    Specialized_Mech_Tier5_New = 75, Specialized_Prototype_Tier5_New, Specialized_Alien_Tier5_New, Specialized_Mech_Tier6,
    Specialized_Prototype_Tier6, Specialized_Alien_Tier6,
    /// <summary>
    /// The defenses come first here, unlike in tier 5.
    /// </summary>
    BasicDefense_Tier6 = 81, AdvancedDefense_Tier6, ExperimentalDefense_Tier6, AirDefense_Tier6, LightInfantry_Tier6,
    HeavyInfantry_Tier6, GroundVehicle_Tier6, AirVehicle_Tier6, Alien_Tier6,
    TitanicStriderShield = 90, TitanicStriderLaser,
}
