namespace Solvane.ClientCore.Session;

/// <summary>The values that the server tunes; without a section a key belongs to "game".</summary>
public sealed class ServerConfig : SharedJsonConfig
{
    public const string SiteInfoSection = "site_info";
    public const string GameSection = "game";
    public const string ClientSection = "client";
}
