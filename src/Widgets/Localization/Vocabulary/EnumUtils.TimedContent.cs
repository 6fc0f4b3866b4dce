using static Solvane.Widgets.Localization.ChallengeType;

namespace Solvane.Widgets.Localization;

public static partial class EnumUtils
{
    private static readonly SubtypeTable<ChallengeType> challenges = new(
        OnUnknown.Throw<ChallengeType>("Sub type [{0}] not mapped to a challenge type!"))
    {
        { GainCurrency, "challenge_gain_any_currency_event", "challenge_flash_gain_any_currency_event" },
        { GainPower, "challenge_gain_power_event", "challenge_flash_gain_power_event" },
        { GainHeroXP, "challenge_gain_hero_xp_event" },
        { RaidCurrency, "challenge_raid_enemy_currency_event" },
        { DamageCitiesOrOutposts, "challenge_damage_enemy_cities_event", "challenge_flash_damage_enemy_cities_event" },
        { GainUnitPower, "challenge_gain_unit_power_event", "challenge_flash_gain_unit_power_event" },
        { DefeatAliens, "challenge_defeat_aliens_event", "challenge_flash_defeat_aliens_event" },
        { CasinoSpinsEvent, "challenge_casino_spins_event", "challenge_flash_casino_spins_event" },
        { DestroyOutpostEvent, "challenge_destroy_outposts_event" },
        { DefeatEnemyTroops, "challenge_defeat_troops_event", "challenge_flash_defeat_troops_event" },
        { GainResearchPower, "challenge_gain_power_research_event" },
        { MissionEvent, "challenge_daily_alliance_mission_event", "challenge_flash_daily_alliance_mission_event" },
        { DefeatInvaders, "challenge_defeat_invaders_event" },
        { MegaEvent, "challenge_mega_mission_event" },
        { ExecuteHeroes, "challenge_execute_heroes_event" },
        { AllianceDefeatEnemyTroops, "challenge_alliance_defeat_troops_event" },
        { AllianceGainPower, "challenge_alliance_gain_power_event", "challenge_flash_alliance_gain_power_event" },
        { AllianceGainResources, "challenge_alliance_gain_any_currency_event", "challenge_flash_alliance_gain_any_currency_event" },
        { AllianceCasinoSpinsEvent, "challenge_alliance_casino_spins_event" },
        { AllianceGainHeroXP, "challenge_alliance_gain_hero_xp_event", "challenge_flash_alliance_gain_hero_xp_event" },
        { AllianceGainNeutroniumEvent, "challenge_alliance_gain_resources_neutronium_event" },
        { AllianceDefeatAliens, "challenge_alliance_defeat_aliens_event", "challenge_flash_alliance_defeat_aliens_event" },
        { AllianceDefeatInvaders, "challenge_alliance_defeat_invaders_event", "challenge_flash_alliance_defeat_invaders_event" },
        { AllianceDefeatOutposts, "challenge_flash_alliance_destroy_outposts_event" },
        { SustainedGainUnitPower, "challenge_sustained_gain_unit_power_event" },
        { SustainedRaidCurrency, "challenge_sustained_raid_enemy_currency_event" },
        { SustainedGainHeroXP, "challenge_sustained_gain_hero_xp_event" },
        { SustainedGainResources, "challenge_sustained_gain_resources_event" },
        { SustainedDefeatTroops, "challenge_sustained_defeat_troops_event" },
        { SustainedDefeatInvaders, "challenge_sustained_defeat_invaders_event" },
        { AllianceSustainedDefeatAliens, "challenge_sustained_alliance_defeat_aliens_event" },
        { GlobalCrossRegionGainPower, "challenge_global_cross_realm_gain_power" },
        { TrainUnitsGlobalChallenge, "challenge_global_cross_realm_train_units" },
        { GainResourcesGlobalChallenge, "challenge_global_cross_realm_gain_any_currency" },
        { DefeatInvadersGlobalChallenge, "challenge_global_cross_realm_defeat_invaders" },
        { GainHeroXPGlobalChallenge, "challenge_global_cross_realm_gain_hero_xp" },
        { LegionCrossRegionDefeatAliens, "challenge_legion_cross_realm_defeat_aliens" },
        { LegionCrossRegionDefeatInvaders, "challenge_legion_cross_realm_defeat_invaders" },
        { MegaEventGlobalChallenge, "challenge_global_cross_realm_mega_event" },
        { LegionCrossRegionTerritoryClaimChallenge, "challenge_legion_cross_realm_territory_claim" },
        { BoostEventGlobalChallenge, "challenge_global_cross_realm_speedup_event" },
    };

    private static readonly SubtypeTable<MissionRarityType> missionRarities = new SubtypeTable<MissionRarityType>(
        OnUnknown.Throw<MissionRarityType>("{0}Invalid Resource Category"))
        .AddRest(rarity => $"rarity{(int)rarity + 1}");

    private static readonly SubtypeTable<NewsContentType> newsContents = new(
        OnUnknown.Throw<NewsContentType>("Subtype [{0}] not mapped to a news content type!"))
    {
        { NewsContentType.Text, "text" },
        { NewsContentType.Bullets, "bullets" },
    };

    private static readonly SubtypeTable<TimerType> timerSprites = new()
    {
        { TimerType.Research, "icon_research" },
        { TimerType.Healing, "icon_healing" },
        { TimerType.Upgrade, "icon_upgrade" },
        { TimerType.Build, "icon_build" },
        { TimerType.Mission, "icon_mission" },
        { TimerType.Other, "icon_upgrade" },
        { TimerType.Drone, "icon_drone" },
        { TimerType.Training, "icon_upgrade" },
        { TimerType.TrainingTroops, "icon_training" },
        { TimerType.TrainingVehicle, "icon_production" },
        { TimerType.TrainingDefences, "icon_defenses" },
        { TimerType.Crafting, "icon_crafting" },
    };

    public static ChallengeType GetChallengeType(string? challengeSubType) => challenges.Get(challengeSubType);

    public static MissionRarityType GetMissionRarityType(string? subtype) => missionRarities.Get(subtype);

    public static string GetMissionRaritySpriteName(MissionRarityType rarityType, MissionCategoryType categoryType)
    {
        if (missionRarities.Find(rarityType) == null)
            return "";
        var family = categoryType == MissionCategoryType.Solo ? "daily" : "alliance";
        return $"icon_mission_{family}{(int)rarityType + 1}";
    }

    public static NewsContentType GetNewsContentType(string? subtype) => newsContents.Get(subtype);

    public static string GetTimerSpriteName(TimerType timerType) => timerSprites.Find(timerType) ?? "icon_upgrade";
}
