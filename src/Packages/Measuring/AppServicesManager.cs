namespace Solvane.Packages.Measuring;

/// <summary>Reports who plays and what goes wrong, for a service that helps the makers of the game.</summary>
public sealed class AppServicesManager() : MeasurementFile("App services")
{
    public static AppServicesManager Instance { get; } = new();

    public static bool IsSupported => true;

    public bool Initialized => IsReady;

    public void SetUserId(string id) => Write($"user {id}");

    public void SetUserProperty(string property, string value) => Write($"{property} = {value}");

    public void LogEvent(string name, string parameter, string value) => Write($"{name}, {parameter} = {value}");
}
