namespace Solvane.Packages.Measuring;

/// <summary>What players buy, for a service that finds out from where they came.</summary>
public sealed class AttributionService() : MeasurementFile("Install attribution")
{
    public static AttributionService Instance { get; } = new();

    public void SetCustomerUserId(string id) => Write($"customer {id}");

    /// <summary>The service would find out by the device's push token when the game is gone.</summary>
    public void WatchUninstall() => Write("uninstall watched");

    public void SetCurrencyCode(string code) => Write($"currency {code}");

    public void SendEvent(string name, IReadOnlyDictionary<string, string> values) =>
        Write($"{name}, {string.Join(", ", values.Select(pair => $"{pair.Key} = {pair.Value}"))}");
}
