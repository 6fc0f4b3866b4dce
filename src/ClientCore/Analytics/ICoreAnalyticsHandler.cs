namespace Solvane.ClientCore.Analytics;

/// <summary>From where a player came to the game.</summary>
public interface IConversionData;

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
    void HandleConversionData(IConversionData conversionData)
    {
    }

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
