/*
 * Numbers the buffs from 0 to 57 without a gap. The first member of most groups has an explicit
 * number and the rest count on from it, so a member added at the end of one group would take the
 * number of the next: one after Gathering would be 7, the same value as AttackStructure.
 */
namespace Solvane.Widgets.Localization;

/// <summary>Every kind of buff; <see cref="Debug"/> stands for all that the client does not know.</summary>
public enum BuffType
{
    ResourceGenerationTech = 0, ResourceGenerationFood, ResourceGenerationOil, ResourceGenerationAlloy, ResourceGenerationNeutronium,
    HeroXP, Gathering,
    AttackStructure = 7, AttackLightInfantry, AttackHeavyInfantry, AttackVehicle, AttackAir, AttackBasicDefense, AttackAdvancedDefense,
    AttackExperimentalDefense, AttackAirDefense,
    AttackMechInfantry = 16, AttackMechVehicle, AttackAntiAirAttack, AttackAntiPersonnelAttack,
    PrototypeInfantryAttack = 20, PrototypeSniperAttack, PrototypeVehicleAttack, PrototypeAirAttack,
    AlienLightInfantryAttack = 24, AlienHeavyInfantryAttack, AlienVehicleAttack, AlienAirVehicleAttack,
    CarrierAttack = 28, HeroAttack,
    /// <summary>
    /// The order differs from the attack group, so no fixed offset leads from an attack to its
    /// defense: light infantry goes from 8 to 32, but air from 11 to 31.
    /// </summary>
    DefenseStructure = 30, DefenseAir, DefenseLightInfantry, DefenseHeavyInfantry, DefenseVehicle, DefenseBasicDefense,
    DefenseAdvancedDefense, DefenseExperimentalDefense, DefenseAirDefense,
    DefenseMechInfantry = 39, DefenseMechVehicle, DefenseMechAntiAir, DefenseMechAntiPersonnel,
    PrototypeInfantryDefense = 43, PrototypeSniperDefense, PrototypeVehicleDefense, PrototypeAirDefense,
    AlienLightInfantryDefense = 47, AlienHeavyInfantryDefense, AlienVehicleDefense, AlienAirVehicleDefense,
    CarrierDefense = 51, HeroDefense,
    MechAircraftAttack = 53, MechAircraftDefense,
    /// <summary>
    /// Debug has no subtype of its own; the buff table in EnumUtils gives it as the answer for a
    /// stat it does not list.
    /// </summary>
    Buidlers = 55, Researchers, Debug,
}
