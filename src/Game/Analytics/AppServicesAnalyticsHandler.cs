/*
 * Passes the player's identity, a few user properties and desyncs on to the app services. Calls do
 * nothing while those services are unsupported or not yet initialized.
 */
using System.Globalization;

namespace Solvane.Game.Analytics;

/// <summary>Tells who plays, for how long already, and when the game and its server disagreed.</summary>
public sealed class AppServicesAnalyticsHandler : IAnalyticsHandler
{
    /// <summary>
    /// Evaluated on every access, so a handler registered before the services are ready begins to
    /// report once they are.
    /// </summary>
    private static AppServicesManager? Services => AppServicesManager.IsSupported && AppServicesManager.Instance.Initialized
        ? AppServicesManager.Instance
        : null;

    public static void CreateAppServicesHandler() => Guarded.Run(() =>
    {
        // The check for an existing handler lets this be called repeatedly without events being
        // reported twice.
        if (AnalyticsEventsManager.Get() is { } manager && !manager.HasHandler<AppServicesAnalyticsHandler>())
            manager.AddAnalyticsHandler(new AppServicesAnalyticsHandler());
    });

    public void InitStates()
    {
        if (Services is not { } services || Player.GetCurrentPlayer() is not { } player)
            return;
        // The invariant culture keeps numbers alike on every device, so one player never gets two
        // spellings.
        services.SetUserId(player.UniqueId.ToString(CultureInfo.InvariantCulture));
        services.SetUserProperty("environment", GameBuildInfo.serverEnvironment.GetServerType().ToString());
        services.SetUserProperty("days_since_creation", player.GetDaysSinceCreation().ToString(CultureInfo.InvariantCulture));
        services.SetUserProperty("user_total_sessions", player.LastSessionId.ToString(CultureInfo.InvariantCulture));
    }

    public void SendDesync(Error error) => Services?.LogEvent("desync", "error", error.ToString());
}
