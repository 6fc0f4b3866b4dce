namespace Solvane.ClientCore.Analytics;

public interface IAnalyticsStateHandler
{
    /// <summary>Tells the service who plays, once in each session.</summary>
    void InitStates()
    {
    }
}

/// <summary>Passes what happens in the game on to a service that measures it. Each takes only what it needs.</summary>
public interface ICoreAnalyticsHandler : IAnalyticsStateHandler
{
    void SendCriticalHealth()
    {
    }

    void SendPremiumShopOpened()
    {
    }

    void SendCurrencyShortage(string currencySubtype)
    {
    }
}
