/*
 * Gives the outcome of checking a unit order: Success is the default value 0, the others are
 * reasons for refusal.
 */
namespace Solvane.GameModel.Data;

public enum UnitValidationResult
{
    Success = 0,
    UnableToProduce = 1,
    ProductionQueueIsFull = 2,
    ProductionCapacityReached = 3,
    DefenceCapacityReached = 4,
    NotEnoughPremiumCurrency = 5,
    NotEnoughCurrency = 6,
    RequirementsNotMet = 7,
    CollectionRequired = 8,
}
