/*
 * Lists the outcomes of checking a carrier purchase or upgrade, Success being zero.
 */
namespace Solvane.GameModel.Data;

public enum CarrierValidationResult
{
    Success = 0,
    NotEnoughPremiumCurrency = 1,
    UpgradeLevelReached = 2,
    CannotAffordUpgradeCosts = 3,
    CannotAffordBuyCosts = 4,
    RequirementsNotMet = 5,
}
