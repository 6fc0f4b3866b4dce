/*
 * Decides whether a player may spin and takes the chips for it. CanSpin only looks and TakeChips
 * only takes, without a check of its own, so CanSpin belongs before it. Both get the price from
 * GetCost and the currency from ICostService.
 */
namespace Solvane.GameModel.Rules;

public enum SpinValidationResult
{
    HighSpinNotEnabled = 0,
    NotEnoughChips = 1,
    Valid = 2,
}

/// <summary>The price of a spin.</summary>
public static class CasinoUtils
{
    public static int GetSpinCost() => ServerConfigKeys.SpinCost.Value;

    public static int GetHighSpinCost() => ServerConfigKeys.HighSpinCost.Value;

    public static SpinValidationResult CanSpin(Player player, bool highSpin)
    {
        if (highSpin && !player.HighSpinEnabled)
            return SpinValidationResult.HighSpinNotEnabled;
        // A free spin covers the ordinary kind alone; a high spin goes on to the balance check
        // even while a free one is left.
        if (!highSpin && player.HasFreeSpin())
            return SpinValidationResult.Valid;
        // Without a cost service the currency is unknown, and the answer is NotEnoughChips.
        return SharedPlayerUtils.GetServiceNoErrors<ICostService>() is { } costs
            && player.CurrencySet.CanSubtract(costs.GetCasinoCurrencySubtype(), GetCost(highSpin))
                ? SpinValidationResult.Valid
                : SpinValidationResult.NotEnoughChips;
    }

    /// <summary>Takes the price, also when a spin would be free.</summary>
    public static int TakeChips(Player player, bool highSpin)
    {
        int price = GetCost(highSpin);
        if (SharedPlayerUtils.GetServiceNoErrors<ICostService>() is { } costs)
            player.CurrencySet.Subtract(costs.GetCasinoCurrencySubtype(), price, RewardSource.Spin);
        return price;
    }

    private static int GetCost(bool highSpin) => highSpin ? GetHighSpinCost() : GetSpinCost();
}
