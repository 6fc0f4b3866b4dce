/*
 * Tells whether a research can go ahead, with one value for each reason against it.
 */
namespace Solvane.GameModel.Data;

public enum ResearchValidationResult
{
    Success = 0,
    UnableToResearch = 1,
    NotEnoughPremiumCurrency = 2,
    NotEnoughCurrency = 3,
    UpgradeLevelReached = 4,
    RequirementsNotMet = 5,
    ResearchersAreBusy = 6,
    AlreadyUpgrading = 7,
}
