namespace Solvane.GameModel.Rules;

/// <summary>Where the game picks the cheapest mix of prices for what is finished at once.</summary>
public static class SharedCostDefines
{
    public static bool OptimalInstantTime => Service?.OptimalInstantTime() == true;

    public static bool OptimalInstantReductions => Service?.OptimalInstantReductions() == true;

    public static bool OptimalInstantCurrency => Service?.OptimalInstantCurrency() == true;

    public static bool OptimalInstantVip => Service?.OptimalInstantVip() == true;

    public static bool OptimalInstantCurrencyBanding => Service?.OptimalInstantCurrencyBanding() == true;

    public static bool OptimalInstantProduce => Service?.OptimalInstantProduce() == true;

    private static ICostService? Service => SharedPlayerUtils.GetServiceNoErrors<ICostService>();
}
