/*
 * Numbers the challenges from 0 to 40 without a gap: 0 to 14 are the plain ones, 15 to 23 those of
 * alliances, 24 to 30 the sustained ones and 31 to 40 the global and cross-region ones. Each value
 * is the key of one row in ChallengeVocabulary.Challenges, so a new member needs a row there too.
 */
namespace Solvane.Widgets.Localization;

/// <summary>What a timed challenge asks for.</summary>
public enum ChallengeType
{
    GainCurrency = 0, GainPower, GainHeroXP, RaidCurrency, DamageCitiesOrOutposts, GainUnitPower, DefeatAliens, CasinoSpinsEvent,
    DestroyOutpostEvent, DefeatEnemyTroops, GainResearchPower, MissionEvent, DefeatInvaders, MegaEvent, ExecuteHeroes,
    AllianceDefeatEnemyTroops = 15, AllianceGainPower, AllianceGainResources, AllianceCasinoSpinsEvent, AllianceGainHeroXP,
    AllianceGainNeutroniumEvent, AllianceDefeatAliens, AllianceDefeatInvaders, AllianceDefeatOutposts,
    SustainedGainUnitPower = 24, SustainedRaidCurrency, SustainedGainHeroXP, SustainedGainResources, SustainedDefeatTroops,
    SustainedDefeatInvaders, AllianceSustainedDefeatAliens,
    GlobalCrossRegionGainPower = 31, TrainUnitsGlobalChallenge, GainResourcesGlobalChallenge, DefeatInvadersGlobalChallenge,
    GainHeroXPGlobalChallenge, LegionCrossRegionDefeatAliens, LegionCrossRegionDefeatInvaders, MegaEventGlobalChallenge,
    LegionCrossRegionTerritoryClaimChallenge, BoostEventGlobalChallenge,
}
