namespace Solvane.GameModel.Session;

/// <summary>A value that the server tunes, with the defaults that hold while it does not.</summary>
public abstract class ConfigKey(string section, string name)
{
    public string Section { get; } = section;

    public string Name { get; } = name;

    /// <summary>Puts the default into a configuration; a key without one is left out.</summary>
    public abstract void WriteDefault(JsonData config);

    /// <summary>Takes values of another kind out of a configuration, so that the default holds.</summary>
    public abstract void Check(SharedJsonConfig config);

    /// <inheritdoc cref="Check(SharedJsonConfig)"/>
    protected void Check<T>(SharedJsonConfig config, string name, T whenMissing)
    {
        try
        {
            ConfigReader<T>.Read(config, Section, name, whenMissing);
        }
        catch (InvalidCastException)
        {
            object? found = config.GetValue(Section, name) is Array ? "a list" : config.GetValue(Section, name);
            FrameworkLogger.Warning($"The setting {Section}/{name} cannot be {found}; the built-in value holds.");
            config.Remove(Section, name);
        }
    }

    /// <summary>Puts a value into a configuration, as the server sends it.</summary>
    protected void Write(JsonData config, string name, object? value)
    {
        JsonData? json = value switch
        {
            int number => number,
            long number => number,
            double number => number,
            bool flag => flag,
            string text => text,
            int[] numbers => JsonData.NewArray(numbers.Select(one => (JsonData)one)),
            string?[] texts => JsonData.NewArray(texts.Select(one => (JsonData?)one)),
            _ => null,
        };
        if (json != null)
            (config[Section] ??= JsonData.NewObject())[name] = json;
    }
}

/// <inheritdoc/>
/// <example><c>int cost = ServerConfigKeys.SpinCost.Value;</c></example>
public sealed class ConfigKey<T>(string section, string name, T whenMissing, T withoutConfig) : ConfigKey(section, name)
{
    public ConfigKey(string section, string name, T whenMissing)
        : this(section, name, whenMissing, whenMissing)
    {
    }

    /// <summary>What holds now.</summary>
    public T Value => Read(ServerConfig.Current);

    /// <summary>What this configuration says, also before it holds.</summary>
    public T Read(SharedJsonConfig? config) => config == null ? withoutConfig : ConfigReader<T>.Read(config, Section, Name, whenMissing);

    /// <summary>What holds now, or the caller's own default.</summary>
    public T Or(T fallback) => ServerConfig.Current is { } config ? ConfigReader<T>.Read(config, Section, Name, fallback) : fallback;

    /// <summary>What holds now; the caller's own default counts only while there is no configuration at all.</summary>
    public T OrWithoutConfig(T fallback) => ServerConfig.Current is { } config ? Read(config) : fallback;

    public void Write(JsonData config, T value) => Write(config, Name, value);

    public override void WriteDefault(JsonData config) => Write(config, whenMissing);

    public override void Check(SharedJsonConfig config) => Check(config, Name, whenMissing);
}

/// <summary>Values of one kind whose names differ in their last part.</summary>
public sealed class ConfigKeyFamily<T>(string section, string prefix, T whenMissing, T withoutConfig) : ConfigKey(section, prefix)
{
    /// <summary>What holds now for this name.</summary>
    public T this[string name] =>
        ServerConfig.Current is { } config ? ConfigReader<T>.Read(config, Section, Name + name, whenMissing) : withoutConfig;

    public void Write(JsonData config, string name, T value) => Write(config, Name + name, (object?)value);

    public override void Check(SharedJsonConfig config)
    {
        HashSet<string> others = [.. ServerConfigKeys.All.Where(one => one.Section == Section).Select(one => one.Name)];
        foreach (string name in config.GetKeys(Section)
            .Where(one => one.StartsWith(Name, StringComparison.Ordinal) && !others.Contains(one)).ToArray())
            Check(config, name, whenMissing);
    }

    // Which names exist is up to the server.
    public override void WriteDefault(JsonData config)
    {
    }
}
