/*
 * Lists the rankings of players and of alliances, each under a fixed number. An existing entry has
 * to keep its number, and a new one needs a number that is not taken yet. The two kinds are mixed,
 * so a range of numbers does not tell whose ranking it is: 12 and 14 rank players, 13 ranks
 * alliances.
 */
namespace Solvane.GameModel.Data;

/// <summary>The rankings of a realm; client and server exchange them as these numbers.</summary>
public enum RealmTopListType
{
    PlayerPower = 0,
    AlliancePower = 1,
    AllianceTerritory = 2,
    PlayerLocationsDefeated = 3,
    PlayerEnemyUnitsDefeated = 4,
    PlayerEnemyPowerDefeated = 5,
    PlayerCombatWinLossRatio = 6,
    PlayerCombatWins = 7,
    PlayerHuntsDefeated = 8,
    PlayerPlatinumTiers = 9,
    PlayerGathered = 10,
    PlayerGearBought = 11,
    PlayerHeroXpEarned = 12,
    AllianceHeldLandmark = 13,
    PlayerHeldLandmark = 14,
    AllianceHelpGranted = 15,
    AlliancePVPVictories = 16,
    AllianceNPCVictories = 17,
    AllianceHuntingKills = 18,
    AllianceTerritoryPoints = 19,
    AllianceLastTerritoryPoints = 20,
    PlayerCollectLocations = 21,
    PlayerBattleChapterMissions = 22,
    PlayerAssaultLocations = 23,
    AllianceAssaultLocations = 24,
    AllianceRallyOnlyLocations = 25,
}
