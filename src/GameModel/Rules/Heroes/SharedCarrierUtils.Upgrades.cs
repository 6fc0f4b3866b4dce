/*
 * Tests whether a carrier can be upgraded, one condition after another, and answers with the first
 * that fails. It also tells whether a list of assigned carriers holds any, or a certain one, and a
 * null list counts as empty.
 */
namespace Solvane.GameModel.Rules;

/// <content>Whether carriers can be raised.</content>
public static partial class SharedCarrierUtils
{
    /// <summary>Whether the current player may raise the carrier, and if not, the first thing in the way.</summary>
    public static CarrierValidationResult ValidateCarrierUpgrade(Carrier targetCarrier, bool instantUpgrade, bool playSounds)
    {
        Player? player = Player.GetCurrentPlayer();
        if (targetCarrier.GetNextLevel() is not { } next)
            return CarrierValidationResult.UpgradeLevelReached;
        if (!SharedUnitUtils.ValidateRequirements(player, player?.GetHome(), next.requirements))
            return CarrierValidationResult.RequirementsNotMet;
        // Only the price of the chosen way is checked: premium for an instant upgrade, ordinary
        // costs otherwise.
        if (instantUpgrade && !SharedUpgradeUtils.ValidatePremiumCosts(player, next.GetPremiumCosts(), playSounds))
            return CarrierValidationResult.NotEnoughPremiumCurrency;
        if (!instantUpgrade && !SharedUpgradeUtils.ValidateCosts(player, next.costs, playSounds))
            return CarrierValidationResult.CannotAffordUpgradeCosts;
        // Rank comes last and shares its result with the requirements, so a carrier of too low
        // rank whose costs can't be paid reports the costs.
        return targetCarrier.Rank < next.RankRequired ? CarrierValidationResult.RequirementsNotMet : CarrierValidationResult.Success;
    }

    public static bool HasCarrier(IReadOnlyList<AssignedCarrier>? assignedCarriers) => assignedCarriers is { Count: > 0 };

    public static bool HasCarrier(IReadOnlyList<AssignedCarrier>? assignedCarriers, long carrierId) =>
        assignedCarriers?.Any(carrier => carrier.id == carrierId) == true;
}
