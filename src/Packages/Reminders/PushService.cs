/*
 * Hands out one shared manager, created once, whichever service instance is asked.
 */
namespace Solvane.Packages.Reminders;

/// <inheritdoc/>
public sealed class PushService : IPushService
{
    private static readonly PushNotificationManager manager = new();

    public IPushNotificationManager GetPushNotificationManager() => manager;
}
