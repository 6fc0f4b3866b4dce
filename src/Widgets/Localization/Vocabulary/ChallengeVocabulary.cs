/*
 * Ties each challenge type to the language key of its description, its sprite and the event
 * subtypes that count as this type. The rows are ChallengeKind records, gathered into one
 * dictionary by their Type when the static field is initialized. Lookup runs from type to kind
 * only; whoever holds an event subtype has to search the Subtypes of the kinds. No subtype stands
 * in two rows, so such a search has at most one hit, and new rows must keep it so. Descriptions
 * and sprites do repeat: GainHeroXP and SustainedGainHeroXP share both, so neither can identify a
 * type.
 */
using static Solvane.Widgets.Localization.ChallengeType;

namespace Solvane.Widgets.Localization;

/// <summary>Events of one kind as the client knows them.</summary>
/// <param name="Type">The kind.</param>
/// <param name="Description">The language key of what it asks for.</param>
/// <param name="Sprite">Its picture.</param>
/// <param name="Subtypes">The events of the design that are of this kind.</param>
public sealed record ChallengeKind(ChallengeType Type, string Description, string Sprite, params string[] Subtypes);

/// <summary>All kinds of events that everyone takes part in.</summary>
public static class ChallengeVocabulary
{
    /// <summary>
    /// ToDictionary throws on a second row with the same Type, and since this runs in a static
    /// initializer, the whole class would then be unusable. Indexing with a type that has no row
    /// throws as well; the rows cover all values from 0 to 40. Their order has no effect on a
    /// lookup. For example, GainCurrency leads to "gain_currency_event", the sprite
    /// "resource_food_flat" and two subtypes, while AllianceDefeatOutposts has a single subtype,
    /// the one with "flash" in it. Types may share a description and still differ in sprite:
    /// GainUnitPower shows "icon_troops", SustainedGainUnitPower "icon_reinforce".
    /// </summary>
    public static readonly IReadOnlyDictionary<ChallengeType, ChallengeKind> Challenges = new ChallengeKind[]
    {
        new(GainCurrency, "gain_currency_event", "resource_food_flat",
            "challenge_gain_any_currency_event", "challenge_flash_gain_any_currency_event"),
        new(GainPower, "gain_power_event", "icon_power", "challenge_gain_power_event", "challenge_flash_gain_power_event"),
        new(GainHeroXP, "gain_heroxp_event", "icon_hero_xp", "challenge_gain_hero_xp_event"),
        new(RaidCurrency, "raid_currency_event", "icon_raid", "challenge_raid_enemy_currency_event"),
        new(DamageCitiesOrOutposts, "damage_facilities_event", "icon_citybase",
            "challenge_damage_enemy_cities_event", "challenge_flash_damage_enemy_cities_event"),
        new(GainUnitPower, "train_units_event", "icon_troops", "challenge_gain_unit_power_event", "challenge_flash_gain_unit_power_event"),
        new(DefeatAliens, "defeat_aliens_event", "icon_alienactivity",
            "challenge_defeat_aliens_event", "challenge_flash_defeat_aliens_event"),
        new(CasinoSpinsEvent, "gambling_den_event", "currency_casino_flat",
            "challenge_casino_spins_event", "challenge_flash_casino_spins_event"),
        new(DestroyOutpostEvent, "outpost_elimination_event", "icon_outpost_strategic", "challenge_destroy_outposts_event"),
        new(DefeatEnemyTroops, "defeat_troops_event", "icon_defeat_troops",
            "challenge_defeat_troops_event", "challenge_flash_defeat_troops_event"),
        new(GainResearchPower, "gain_research_event", "icon_research", "challenge_gain_power_research_event"),
        new(MissionEvent, "complete_mission_event", "icon_mission",
            "challenge_daily_alliance_mission_event", "challenge_flash_daily_alliance_mission_event"),
        new(DefeatInvaders, "defeat_invaders_event", "icon_invader", "challenge_defeat_invaders_event"),
        new(MegaEvent, "complete_mega_event", "icon_Challenge_Mega", "challenge_mega_mission_event"),
        new(ExecuteHeroes, "execute_heroes_event", "icon_defeat_troops", "challenge_execute_heroes_event"),
        new(AllianceDefeatEnemyTroops, "alliance_defeat_troops_event", "icon_defeat_troops", "challenge_alliance_defeat_troops_event"),
        new(AllianceGainPower, "alliance_gain_power_event", "icon_power",
            "challenge_alliance_gain_power_event", "challenge_flash_alliance_gain_power_event"),
        new(AllianceGainResources, "alliance_gain_currency_event", "resource_food_flat",
            "challenge_alliance_gain_any_currency_event", "challenge_flash_alliance_gain_any_currency_event"),
        new(AllianceCasinoSpinsEvent, "alliance_gambling_den_event", "currency_casino_flat", "challenge_alliance_casino_spins_event"),
        new(AllianceGainHeroXP, "alliance_gain_heroxp_event", "icon_hero_xp",
            "challenge_alliance_gain_hero_xp_event", "challenge_flash_alliance_gain_hero_xp_event"),
        new(AllianceGainNeutroniumEvent, "alliance_gain_neutronium_event", "resource_neutronium_flat",
            "challenge_alliance_gain_resources_neutronium_event"),
        new(AllianceDefeatAliens, "alliance_defeat_aliens_event", "icon_alienactivity",
            "challenge_alliance_defeat_aliens_event", "challenge_flash_alliance_defeat_aliens_event"),
        new(AllianceDefeatInvaders, "alliance_defeat_invaders_event", "icon_invader",
            "challenge_alliance_defeat_invaders_event", "challenge_flash_alliance_defeat_invaders_event"),
        new(AllianceDefeatOutposts, "alliance_outpost_elimination_event", "icon_outpost_strategic",
            "challenge_flash_alliance_destroy_outposts_event"),
        new(SustainedGainUnitPower, "train_units_event", "icon_reinforce", "challenge_sustained_gain_unit_power_event"),
        new(SustainedRaidCurrency, "raid_currency_event", "icon_raid", "challenge_sustained_raid_enemy_currency_event"),
        new(SustainedGainHeroXP, "gain_heroxp_event", "icon_hero_xp", "challenge_sustained_gain_hero_xp_event"),
        new(SustainedGainResources, "gain_currency_event", "resource_food_flat", "challenge_sustained_gain_resources_event"),
        new(SustainedDefeatTroops, "defeat_troops_event", "icon_defeat_troops", "challenge_sustained_defeat_troops_event"),
        new(SustainedDefeatInvaders, "defeat_invaders_event", "icon_invader", "challenge_sustained_defeat_invaders_event"),
        new(AllianceSustainedDefeatAliens, "alliance_defeat_aliens_event", "icon_alienactivity",
            "challenge_sustained_alliance_defeat_aliens_event"),
        new(GlobalCrossRegionGainPower, "gain_power_event", "icon_power", "challenge_global_cross_realm_gain_power"),
        new(TrainUnitsGlobalChallenge, "train_units_event", "icon_troops", "challenge_global_cross_realm_train_units"),
        new(GainResourcesGlobalChallenge, "gain_currency_event", "resource_food_flat", "challenge_global_cross_realm_gain_any_currency"),
        new(DefeatInvadersGlobalChallenge, "defeat_invaders_event", "icon_invader", "challenge_global_cross_realm_defeat_invaders"),
        new(GainHeroXPGlobalChallenge, "gain_heroxp_event", "icon_hero_xp", "challenge_global_cross_realm_gain_hero_xp"),
        new(LegionCrossRegionDefeatAliens, "alliance_defeat_aliens_event", "icon_alienactivity",
            "challenge_legion_cross_realm_defeat_aliens"),
        new(LegionCrossRegionDefeatInvaders, "alliance_defeat_invaders_event", "icon_invader",
            "challenge_legion_cross_realm_defeat_invaders"),
        new(MegaEventGlobalChallenge, "complete_mega_event", "icon_Challenge_Mega", "challenge_global_cross_realm_mega_event"),
        new(LegionCrossRegionTerritoryClaimChallenge, "legion_territory_claim_challenge_event", "icon_contest",
            "challenge_legion_cross_realm_territory_claim"),
        new(BoostEventGlobalChallenge, "boost_global_challenge_event", "icon_speedup", "challenge_global_cross_realm_speedup_event"),
    }.ToDictionary(one => one.Type);
}
