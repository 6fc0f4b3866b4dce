namespace Solvane.Packages.Reminders;

/// <summary>Would register this device for the server's messages. Without a service for them there is nothing to register.</summary>
public sealed class PushNotificationManager : IPushNotificationManager
{
    private readonly StandInService service = new("The service for messages to the closed game");

    public void OnSessionInit() => service.Start();

    public void OnPlayerAvailable()
    {
    }

    public void OnSessionEnd()
    {
    }
}
