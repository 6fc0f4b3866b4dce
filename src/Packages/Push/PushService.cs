namespace Solvane.Packages.Push;

/// <inheritdoc/>
public sealed class PushService : IPushService
{
    /// <summary>Outlives the sessions, as the device does.</summary>
    public static PushNotificationManager Manager { get; set; } = new(new NoPushDevice());

    public IPushNotificationManager GetPushNotificationManager() => Manager;
}
