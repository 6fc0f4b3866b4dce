namespace Solvane.Game.Developer;

/// <summary>
/// Plays the parts of a device that takes messages, and of the service that would deliver them, so that the server and the settings find a
/// device that can be reached. Nothing is ever delivered.
/// </summary>
public sealed class TestPushes() : OutsideService("The service for test messages"), IPushDevice, ISnsClient
{
    private readonly Dictionary<string, IReadOnlyDictionary<string, string>> endpoints = [];

    public string PlatformArn => "arn:aws:sns:test:0:app/test/solvane";

    public static void Install()
    {
        var pushes = new TestPushes();
        PushService.Manager = new PushNotificationManager(pushes, pushes);
    }

    public void RequestToken(Action<string> received) => received(GameInformation.Get()?.DeviceUID ?? "");

    public string CreatePlatformEndpoint(string token, string userData)
    {
        string endpoint = $"arn:aws:sns:test:0:endpoint/test/solvane/{token}";
        endpoints[endpoint] = new Dictionary<string, string> { ["Enabled"] = "true", ["Token"] = token, ["CustomUserData"] = userData };
        return endpoint;
    }

    public IReadOnlyDictionary<string, string> GetEndpointAttributes(string endpoint) => endpoints[endpoint];

    public void SetEndpointAttributes(string endpoint, IReadOnlyDictionary<string, string> attributes) => endpoints[endpoint] = attributes;

    protected override void OnStart(Action<bool> finished)
    {
        LogUtils.Log("Messages to the closed game are not part of this build; the server is told of a device that is not there.");
        finished(true);
    }
}
