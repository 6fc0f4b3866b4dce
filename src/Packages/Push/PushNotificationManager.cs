/*
 * Gets a push token from the device and has the server register it. A session start asks for
 * permission, then for the token; a new token goes into the registration data, whose change event
 * leads to RegisterPush, or only to a pending mark while there is no player. OnPlayerAvailable
 * makes up for a pending one. Where a client is given, an endpoint manager shares the same data
 * and is started and stopped with the session.
 */
namespace Solvane.Packages.Push;

/// <summary>Tells the server how to reach this device while the game is closed.</summary>
public sealed class PushNotificationManager : IPushNotificationManager
{
    private const float SecondsBeforeAsking = 1;

    private readonly IPushDevice device;
    private readonly AmazonSNSManager? endpoints;
    private readonly PushRegistrationData registration = new();
    private bool pendingRegister;

    /// <param name="device">Of the player.</param>
    /// <param name="client">Delivers the messages; null where nothing does.</param>
    public PushNotificationManager(IPushDevice device, ISnsClient? client = null)
    {
        this.device = device;
        endpoints = client == null ? null : new AmazonSNSManager(client, registration);
        registration.OnRegistrationChanged.Add((_, _) => HandleRegistrationChanged());
    }

    public void OnSessionInit()
    {
        endpoints?.Start();
        Routiner.Start(RequestPermissions());
    }

    public void OnPlayerAvailable()
    {
        if (pendingRegister)
            RegisterPush();
        else
            endpoints?.RequestPushId();
    }

    public void OnSessionEnd() => endpoints?.Stop();

    private IEnumerator<Wait> RequestPermissions()
    {
        yield return Wait.Seconds(SecondsBeforeAsking);
        device.Start(isAllowed =>
        {
            // The device may answer from any thread, so the token passes through the queue before
            // it touches the registration.
            if (isAllowed)
                device.RequestToken(token => MessageQueue.InvokeAction(() => SetPushToken(token)));
        });
    }

    private void SetPushToken(string token)
    {
        // The device may report a token again; a known one ends here and causes no second
        // registration.
        if (token == registration.GetPushToken())
            return;
        registration.SetPushToken(token);
        AttributionService.Instance.WatchUninstall();
        endpoints?.RequestPushId();
    }

    private void HandleRegistrationChanged()
    {
        if (Player.GetCurrentPlayer() == null)
            pendingRegister = true;
        else
            RegisterPush();
    }

    private void RegisterPush()
    {
        pendingRegister = false;
        var task = new RegisterPushTask(registration);
        // Read now, so the answer notes the endpoint as it was at this request, even if the
        // registration changes meanwhile.
        string? endpoint = registration.snsEndpointArn;
        task.RegisterPushResultEvent.Add((_, _) =>
        {
            LogUtils.Log("Push: Registered Push");
            // The server has noted the same.
            Player.GetCurrentPlayer()?.GetActiveDevice()?.SnsEndpointArn = endpoint;
        });
        task.RequestFailedEvent.Add((_, _) => LogUtils.LogWarning("Push: Failed to Register Push"));
        LogUtils.Log(task.Execute() ? "Push: Register Push" : "Push: Unable to Register Push");
    }
}
