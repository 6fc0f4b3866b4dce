namespace Solvane.ClientCore.Loading;

/// <summary>What the server tells of itself: its version, and where its content files are.</summary>
public sealed class HttpVersionResponse(JsonData? data)
{
    public readonly string? version = data.GetPropertyString("version");
    public readonly string? schema = data.GetPropertyString("schema");
    public readonly string? client_schema = data.GetPropertyString("client_schema", warn: false);
    public readonly string? molds = data.GetPropertyString("molds");
    public readonly string? client_molds = data.GetPropertyString("client_molds", warn: false);
    public readonly string? language = data.GetPropertyString("language");
    public readonly string? client_language = data.GetPropertyString("client_language");
    public readonly string? termsUrl = data.GetPropertyString("terms_url", warn: false);
    public readonly string? privacyUrl = data.GetPropertyString("privacy_url", warn: false);

    public readonly int protocol = Math.Max(LinkProtocol.First, data.Get(LinkWords.Protocol).GetInt(warn: false));

    /// <summary>The server second up to which players may not fight; -1 when it does not tell.</summary>
    public readonly long pvp_disabled = data.Get(WireWords.PvpDisabled).GetLong(warn: false);
    public readonly bool maintenance = data.Get(WireWords.Maintenance).GetBoolean(warn: false);
}
