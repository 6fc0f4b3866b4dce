/*
 * Numbers the notices from 0 to 19, so one 32-bit integer has a bit for each.
 */
namespace Solvane.GameModel.Data;

/// <summary>Each value is a bit number in a device's further push preferences.</summary>
public enum PushPreferenceExtraType
{
    HeroEnergyFull = 0,
    OverwriteStarting = 1,
    VipTimeExpiring = 2,
    VipTimeExpired = 3,
    BonusDailyReward = 4,
    /// <summary>
    /// As a mask this is 1 &lt;&lt; 5, which is 32; the 5 itself would mean bits 0 and 2.
    /// </summary>
    ShieldExpiring = 5,
    ShieldExpired = 6,
    StationUnitsDead = 7,
    AllianceGrantItem = 8,
    ProgressStructureDemolish = 9,
    AllianceMutiny = 10,
    MarchInteractCollect = 11,
    PremiumPurchase = 12,
    Compensation = 13,
    MarchAttackTerritoryNode = 14,
    MarchRallyTerritoryNode = 15,
    MarchReinforceComplete = 16,
    TerritoryNodeUnitsDead = 17,
    MarchReinforceReturning = 18,
    MarchInteractAssault = 19,
}
