using System.Globalization;
using System.Text.RegularExpressions;
using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>How pixels get their colour. Its settings are the uniforms whose names begin with an underscore.</summary>
public sealed partial class Shader
{
    private static readonly Dictionary<string, Shader> all = [];
    private readonly string text;
    private int handle;

    private Shader(string name, string text)
    {
        (Name, this.text) = (name, text);
        foreach (Match setting in SettingPattern().Matches(text))
            Settings.Add(ReadSetting(setting));
    }

    public string Name { get; }

    /// <summary>The look of everything that asks for none.</summary>
    public static Shader Standard => Find(nameof(Standard))!;

    internal static Shader Plain => Find(nameof(Plain))!;

    /// <summary>What a new material starts with.</summary>
    internal List<MaterialSetting> Settings { get; } = [];

    /// <summary>One of the engine's shaders or of the content folder "shaders"; null for an unknown name.</summary>
    public static Shader? Find(string name)
    {
        if (all.TryGetValue(name, out var shader))
            return shader;
        return ReadText(name) is { } text ? all[name] = new Shader(name, text) : null;
    }

    /// <summary>Reads all shaders anew when they are next asked for.</summary>
    internal static void Forget() => all.Clear();

    /// <summary>Another display needs them compiled again.</summary>
    internal static void Reset()
    {
        foreach (var shader in all.Values)
            shader.handle = 0;
    }

    internal int Handle(IDisplay display) => handle != 0 ? handle : handle = display.CreateShader(text);

    private static string? ReadText(string name)
    {
        if (ContentFolder.Find("shaders", name) is { } path)
            return File.ReadAllText(path);
        using var stream = typeof(Shader).Assembly.GetManifestResourceStream($"Shaders.{name}.glsl");
        if (stream == null)
            return null;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    private static MaterialSetting ReadSetting(Match match)
    {
        var name = match.Groups["name"].Value;
        var numbers = match.Groups["start"].Value.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray();
        return match.Groups["kind"].Value switch
        {
            "sampler2D" => MaterialSetting.Of(name, null),
            "float" => MaterialSetting.Of(name, numbers.FirstOrDefault()),
            _ => MaterialSetting.Of(name, numbers.Length == 4 ? new Vector4(numbers) : Vector4.One),
        };
    }

    [GeneratedRegex(@"uniform\s+(?<kind>float|vec4|sampler2D)\s+(?<name>_\w+)\s*(=\s*(vec4\()?(?<start>[\d.,\s-]+)\)?)?;")]
    private static partial Regex SettingPattern();
}
