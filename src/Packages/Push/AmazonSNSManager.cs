using System.Globalization;

namespace Solvane.Packages.Push;

/// <summary>
/// Sees to it that messages have a way to this device, once in a session: the endpoint that the server knows is looked at
/// and mended, or it gets a new one.
/// </summary>
public sealed class AmazonSNSManager(ISnsClient client, PushRegistrationData registration)
{
    private const string Enabled = "Enabled";
    private const string Token = "Token";
    private const string UserData = "CustomUserData";
    private const string IsOn = "true";

    private readonly WorkerJob<string?> job = new();
    private bool isWanted;

    /// <summary>The endpoint that a refusal speaks of; null when it speaks of something else.</summary>
    public static string? GetEndPointFromResponse(string text)
    {
        int start = text.IndexOf("arn:aws:sns", StringComparison.Ordinal);
        int end = start < 0 ? -1 : text.IndexOf(" already exists", start, StringComparison.Ordinal);
        return end >= 0 && text[start..end] is var endpoint && endpoint.Contains("endpoint", StringComparison.Ordinal) ? endpoint : null;
    }

    public void Start() => isWanted = true;

    public void Stop()
    {
        isWanted = false;
        job.Drop();
    }

    public void RequestPushId()
    {
        if (!isWanted || registration.GetPushToken() is not { Length: > 0 } token || Player.GetCurrentPlayer() is not { } player)
            return;
        isWanted = false;
        string? known = player.GetActiveDevice()?.SnsEndpointArn;
        string userData = player.UniqueId.ToString(CultureInfo.InvariantCulture);
        job.Run(() => FindEndpoint(token, userData, known), endpoint =>
        {
            if (endpoint != null)
                registration.SetSnsEndpointArn(endpoint);
        });
    }

    /// <returns>Null when the server's own will do.</returns>
    private string? FindEndpoint(string token, string userData, string? known)
    {
        string prefix = client.PlatformArn.Replace(":app/", ":endpoint/", StringComparison.Ordinal).TrimEnd('/') + "/";
        // One of another deployment leads nowhere.
        if (known?.StartsWith(prefix, StringComparison.Ordinal) == true && Read(known) is { } attributes)
        {
            if (!IsOn.Equals(attributes.GetValueOrDefault(Enabled), StringComparison.OrdinalIgnoreCase)
                || attributes.GetValueOrDefault(Token) != token)
                client.SetEndpointAttributes(known,
                    new Dictionary<string, string> { [Enabled] = IsOn, [Token] = token, [UserData] = userData });
            return null;
        }

        try
        {
            return client.CreatePlatformEndpoint(token, userData);
        }
        catch (ArgumentException refusal) when (GetEndPointFromResponse(refusal.Message) is { } existing)
        {
            return existing;
        }
    }

    private IReadOnlyDictionary<string, string>? Read(string endpoint)
    {
        try
        {
            return client.GetEndpointAttributes(endpoint);
        }
        catch (Exception e)
        {
            LogUtils.LogException(e);
            return null;
        }
    }
}
