/*
 * Gives the outcome of checking a structure's building or upgrade: Success is the default value 0,
 * the others are reasons for refusal.
 */
namespace Solvane.GameModel.Data;

public enum StructureValidationResult
{
    Success = 0,
    UnableToBuild = 1,
    SlotAlreadyOccupied = 2,
    StructureNotUnlocked = 3,
    StructureLimitReached = 4,
    EngineersAreBusy = 5,
    NotEnoughPremiumCurrency = 6,
    NotEnoughCurrency = 7,
    UpgradeLevelReached = 8,
    RequirementsNotMet = 9,
    AlreadyUpgrading = 10,
    NoMoreStock = 11,
}
