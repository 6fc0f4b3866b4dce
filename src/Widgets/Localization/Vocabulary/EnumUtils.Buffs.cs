/*
 * Translates the subtypes of buffs and of realm titles into BuffType and TitleType. Each kind has
 * one static table, and GetBuffType and GetTitleType pass the subtype straight to the Get of
 * theirs. The tables differ in how they are told to treat an unknown subtype: the buffs answer
 * Debug, a value kept for that purpose, while the titles warn and answer TheCommando, which is
 * also a real title.
 */
using static Solvane.Widgets.Localization.BuffType;

namespace Solvane.Widgets.Localization;

public static partial class EnumUtils
{
    /// <summary>
    /// Each BuffType except Debug has one row, so a new buff needs a row here or its stat will come
    /// out as Debug. The currency numbers are those of CurrencyTypeConverter: Tech has the value 2
    /// and is therefore "currency3". Some stats look alike and must be kept apart:
    /// "air_defense_modifier" is DefenseAir, the defense of aircraft, while
    /// "air_defense_attack_modifier" and "air_defense_defense_modifier" belong to the air defense
    /// units.
    /// </summary>
    private static readonly SubtypeTable<BuffType> buffs = new(OnUnknown.Answer(Debug))
    {
        { ResourceGenerationTech, "currency3_generate_modifier" },
        { ResourceGenerationFood, "currency4_generate_modifier" },
        { ResourceGenerationOil, "currency5_generate_modifier" },
        { ResourceGenerationAlloy, "currency6_generate_modifier" },
        { ResourceGenerationNeutronium, "currency7_generate_modifier" },
        { HeroXP, "hero_xp_modifier" },
        { Gathering, "march_gather_modifier" },
        { AttackStructure, "structure_attack_modifier" },
        { AttackLightInfantry, "light_infantry_attack_modifier" },
        { AttackHeavyInfantry, "heavy_infantry_attack_modifier" },
        { AttackVehicle, "vehicle_attack_modifier" },
        { AttackAir, "air_attack_modifier" },
        { AttackBasicDefense, "basic_defense_attack_modifier" },
        { AttackAdvancedDefense, "advanced_defense_attack_modifier" },
        { AttackExperimentalDefense, "experimental_defense_attack_modifier" },
        { AttackAirDefense, "air_defense_attack_modifier" },
        { AttackMechInfantry, "mech_infantry_attack_modifier" },
        { AttackMechVehicle, "mech_vehicle_attack_modifier" },
        { AttackAntiAirAttack, "mech_antiair_attack_modifier" },
        { AttackAntiPersonnelAttack, "mech_antipersonnel_attack_modifier" },
        { PrototypeInfantryAttack, "prototype_infantry_attack_modifier" },
        { PrototypeSniperAttack, "prototype_sniper_attack_modifier" },
        { PrototypeVehicleAttack, "prototype_vehicle_attack_modifier" },
        { PrototypeAirAttack, "prototype_air_attack_modifier" },
        { AlienLightInfantryAttack, "alien_light_infantry_attack_modifier" },
        { AlienHeavyInfantryAttack, "alien_heavy_infantry_attack_modifier" },
        { AlienVehicleAttack, "alien_vehicle_attack_modifier" },
        { AlienAirVehicleAttack, "alien_air_vehicle_attack_modifier" },
        { CarrierAttack, "carrier_attack_modifier" },
        { HeroAttack, "hero_attack_modifier" },
        { DefenseStructure, "structure_defense_modifier" },
        { DefenseAir, "air_defense_modifier" },
        { DefenseLightInfantry, "light_infantry_defense_modifier" },
        { DefenseHeavyInfantry, "heavy_infantry_defense_modifier" },
        { DefenseVehicle, "vehicle_defense_modifier" },
        { DefenseBasicDefense, "basic_defense_defense_modifier" },
        { DefenseAdvancedDefense, "advanced_defense_defense_modifier" },
        { DefenseExperimentalDefense, "experimental_defense_defense_modifier" },
        { DefenseAirDefense, "air_defense_defense_modifier" },
        { DefenseMechInfantry, "mech_infantry_defense_modifier" },
        { DefenseMechVehicle, "mech_vehicle_defense_modifier" },
        { DefenseMechAntiAir, "mech_antiair_defense_modifier" },
        { DefenseMechAntiPersonnel, "mech_antipersonnel_defense_modifier" },
        { PrototypeInfantryDefense, "prototype_infantry_defense_modifier" },
        { PrototypeSniperDefense, "prototype_sniper_defense_modifier" },
        { PrototypeVehicleDefense, "prototype_vehicle_defense_modifier" },
        { PrototypeAirDefense, "prototype_air_defense_modifier" },
        { AlienLightInfantryDefense, "alien_light_infantry_defense_modifier" },
        { AlienHeavyInfantryDefense, "alien_heavy_infantry_defense_modifier" },
        { AlienVehicleDefense, "alien_vehicle_defense_modifier" },
        { AlienAirVehicleDefense, "alien_air_vehicle_defense_modifier" },
        { CarrierDefense, "carrier_defense_modifier" },
        { HeroDefense, "hero_defense_modifier" },
        { MechAircraftAttack, "mech_aircraft_attack_modifier" },
        { MechAircraftDefense, "mech_aircraft_defense_modifier" },
        { Buidlers, "builders" },
        { Researchers, "researchers" },
    };

    /// <summary>
    /// The doubled braces leave a literal {0} in the message for the subtype, while the title is
    /// filled in at once, giving "{0} title is not mapped, defaulting to TheCommando". The subtypes
    /// can't be derived from the member names and have to be listed: TheStrategist is
    /// "realm_buff_defender", for example, and TheExterminator "realm_buff_attacker".
    /// </summary>
    internal static readonly SubtypeTable<TitleType> Titles = new(
        OnUnknown.Warn($"{{0}} title is not mapped, defaulting to {TitleType.TheCommando}", TitleType.TheCommando))
    {
        { TitleType.DefenderOfSolvane, "realm_leader" },
        { TitleType.TheCommando, "realm_buff_combatant" },
        { TitleType.TheStrategist, "realm_buff_defender" },
        { TitleType.TheEconomist, "realm_buff_resources" },
        { TitleType.TheScientist, "realm_buff_researcher" },
        { TitleType.TheExterminator, "realm_buff_attacker" },
        { TitleType.TheMotivator, "realm_buff_speed" },
        { TitleType.TheDrillSergeant, "realm_buff_unit_production" },
        { TitleType.TheHost, "realm_buff_rally_leader" },
        { TitleType.TheHealer, "realm_buff_healer" },
        { TitleType.TheTraitor, "realm_debuff_defense" },
        { TitleType.TheInjured, "realm_debuff_health" },
        { TitleType.TheSlow, "realm_debuff_slow" },
        { TitleType.TheWasteful, "realm_debuff_wasteful" },
        { TitleType.TheWeak, "realm_debuff_weak" },
        { TitleType.TheSimple, "realm_debuff_simple" },
        { TitleType.TheFeeble, "realm_debuff_feeble" },
    };

    /// <summary>The kind of a buff by the stat that it changes.</summary>
    public static BuffType GetBuffType(string? subtype) => buffs.Get(subtype);

    /// <summary>
    /// An unmapped subtype gives TheCommando, just as "realm_buff_combatant" does, so a caller
    /// can't tell from the result that a title was unknown and has to check the subtype itself if
    /// that matters.
    /// </summary>
    public static TitleType GetTitleType(string? subtype) => Titles.Get(subtype);
}
