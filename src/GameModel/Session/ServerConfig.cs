namespace Solvane.GameModel.Session;

/// <summary>The values that the server tunes. Without a section a key belongs to "game".</summary>
public sealed class ServerConfig : SharedJsonConfig
{
    public const string GameSection = "game";

    /// <summary>The configuration of the running session; null until it has arrived.</summary>
    public static ServerConfig? Current => GameClient.Session?.GetServerConfig();

    /// <summary>A setting of the wrong kind is named once, here, instead of failing wherever it is asked for.</summary>
    protected override void Check()
    {
        foreach (ConfigKey key in ServerConfigKeys.All)
            key.Check(this);
    }

    public int GetInteger(string key, int whenMissing) => GetInteger(GameSection, key, whenMissing);

    public long GetLong(string key, long whenMissing) => GetLong(GameSection, key, whenMissing);

    public double GetDouble(string key, double whenMissing) => GetDouble(GameSection, key, whenMissing);

    public bool GetBoolean(string key, bool whenMissing) => GetBoolean(GameSection, key, whenMissing);

    public string? GetString(string key, string? whenMissing) => GetString(GameSection, key, whenMissing);
}
