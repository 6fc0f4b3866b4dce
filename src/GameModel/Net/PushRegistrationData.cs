/*
 * Keeps the ids for push messages; the setters store the new value first and then post their
 * event, so listeners already find it here.
 */
namespace Solvane.GameModel.Net;

/// <summary>By what this device can be reached while the game is closed.</summary>
public sealed class PushRegistrationData
{
    public string? pushToken;
    public string? snsEndpointArn;
    public string? swrveId;
    public string? leanplumId;

    public EventSlot<EventArgs?> OnPushTokenChanged { get; } = new();

    public EventSlot<EventArgs?> OnRegistrationChanged { get; } = new();

    public string? GetPushToken() => pushToken;

    public void SetPushToken(string? token)
    {
        pushToken = token;
        // Posted on each call, also when the token is null or unchanged.
        OnPushTokenChanged.Post(this, null);
    }

    public void SetSnsEndpointArn(string? endpoint)
    {
        snsEndpointArn = endpoint;
        OnRegistrationChanged.Post(this, null);
    }
}
