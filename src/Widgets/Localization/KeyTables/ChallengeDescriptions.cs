using static Solvane.Widgets.Localization.ChallengeType;

namespace Solvane.Widgets.Localization;

/// <summary>What a challenge asks for, and the heads of its reward tiers.</summary>
public sealed class ChallengeDescriptions
{
    private static readonly TextKeys<ChallengeType> challenges = new()
    {
        { [GainCurrency, SustainedGainResources, GainResourcesGlobalChallenge], "gain_currency_event" },
        { [GainPower, GlobalCrossRegionGainPower], "gain_power_event" },
        { [GainHeroXP, SustainedGainHeroXP, GainHeroXPGlobalChallenge], "gain_heroxp_event" },
        { [RaidCurrency, SustainedRaidCurrency], "raid_currency_event" },
        { DamageCitiesOrOutposts, "damage_facilities_event" },
        { [GainUnitPower, SustainedGainUnitPower, TrainUnitsGlobalChallenge], "train_units_event" },
        { DefeatAliens, "defeat_aliens_event" },
        { CasinoSpinsEvent, "gambling_den_event" },
        { DestroyOutpostEvent, "outpost_elimination_event" },
        { [DefeatEnemyTroops, SustainedDefeatTroops], "defeat_troops_event" },
        { GainResearchPower, "gain_research_event" },
        { MissionEvent, "complete_mission_event" },
        { [DefeatInvaders, SustainedDefeatInvaders, DefeatInvadersGlobalChallenge], "defeat_invaders_event" },
        { [MegaEvent, MegaEventGlobalChallenge], "complete_mega_event" },
        { ExecuteHeroes, "execute_heroes_event" },
        { AllianceDefeatEnemyTroops, "alliance_defeat_troops_event" },
        { AllianceGainPower, "alliance_gain_power_event" },
        { AllianceGainResources, "alliance_gain_currency_event" },
        { AllianceCasinoSpinsEvent, "alliance_gambling_den_event" },
        { AllianceGainHeroXP, "alliance_gain_heroxp_event" },
        { AllianceGainNeutroniumEvent, "alliance_gain_neutronium_event" },
        { [AllianceDefeatAliens, AllianceSustainedDefeatAliens, LegionCrossRegionDefeatAliens], "alliance_defeat_aliens_event" },
        { [AllianceDefeatInvaders, LegionCrossRegionDefeatInvaders], "alliance_defeat_invaders_event" },
        { AllianceDefeatOutposts, "alliance_outpost_elimination_event" },
        { LegionCrossRegionTerritoryClaimChallenge, "legion_territory_claim_challenge_event" },
        { BoostEventGlobalChallenge, "boost_global_challenge_event" },
    };

    private static readonly TextKeys<RewardTiers> tiers = new()
    {
        { [RewardTiers.Recruit, RewardTiers.RecruitAchieved], "recruit_text" },
        { [RewardTiers.Bronze, RewardTiers.BronzeAchieved], "bronze_text" },
        { [RewardTiers.Silver, RewardTiers.SilverAchieved], "silver_text" },
        { RewardTiers.Gold, "gold_text" },
        { RewardTiers.GoldAchieved, "gold_achieved_text" },
        { RewardTiers.Platinum, "platinum_text" },
        { RewardTiers.PlatinumAchieved, "platinum_achieved_text" },
    };

    /// <summary>The five tiers, and the same five once reached: a tier's number plus 5.</summary>
    public enum RewardTiers
    {
        Recruit, Bronze, Silver, Gold, Platinum, RecruitAchieved, BronzeAchieved, SilverAchieved, GoldAchieved, PlatinumAchieved,
    }

    public static ChallengeDescriptions Instance { get; } = new();

    public string? GetChallengeType(ChallengeType challenge) => challenges.Text(challenge);

    public string? GetRewardType(RewardTiers tier) => tiers.Text(tier);
}
