namespace Solvane.ClientCore.Rules;

/// <summary>Where the game picks the cheapest mix of prices for what is finished at once.</summary>
public static class SharedCostDefines
{
    public static bool OptimalInstantTime { get; private set; }

    public static bool OptimalInstantReductions { get; private set; }

    public static bool OptimalInstantCurrency { get; private set; }

    public static bool OptimalInstantVip { get; private set; }

    public static bool OptimalInstantCurrencyBanding { get; private set; }

    public static bool OptimalInstantProduce { get; private set; }

    /// <summary>Asks the game once its services are there.</summary>
    public static void Init(IGameSession gameSession)
    {
        if (gameSession.GetServices().GetService<ICostService>() is not { } service)
            return;
        OptimalInstantTime = service.OptimalInstantTime();
        OptimalInstantReductions = service.OptimalInstantReductions();
        OptimalInstantCurrency = service.OptimalInstantCurrency();
        OptimalInstantVip = service.OptimalInstantVip();
        OptimalInstantCurrencyBanding = service.OptimalInstantCurrencyBanding();
        OptimalInstantProduce = service.OptimalInstantProduce();
    }
}
