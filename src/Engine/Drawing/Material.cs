/*
 * Keeps settings in two places: fields for the colour effects, the main texture and its tiling,
 * and a list searched by name for the rest. The get and set methods choose between them by
 * property name. Look gathers the effect fields for the corners, while the list goes with the
 * shader. SetFloat, SetColour, SetTexture and SetTiling raise Changes, by which GroundPicture
 * notices that its picture is out of date.
 */
namespace Solvane.Engine;

/// <summary>A shader with its settings.</summary>
/// <remarks>_Color, _TintColor, _Sat, _Val, _HueShift and _Glow exist on every material and cost no extra draw.</remarks>
public sealed class Material
{
    public const string MainTexture = "_Texture";

    private readonly List<MaterialSetting> settings;
    private Colour colour = Colour.White;
    private Colour tint = Colour.White;
    private float saturation = 1;
    private float value = 1;
    private float hue;
    private float glow;
    private Texture? texture;

    /// <summary>
    /// Takes the shader's settings into a list of its own, so that setting one here leaves the
    /// shader's list alone.
    /// </summary>
    public Material(Shader shader) => (Shader, settings) = (shader, [.. shader.Settings]);

    public string Name { get; set; } = "";

    public Shader Shader { get; }

    /// <summary>
    /// Both colours multiply by channel: 0.5 red in each gives 0.25.
    /// </summary>
    internal Look Look => new Look(colour, saturation, value, hue, glow).Tinted(tint);

    /// <summary>Scale in x and y, offset in z and w, of the main texture.</summary>
    internal Vector4 MainTiling { get; private set; } = new(1, 1, 0, 0);

    /// <summary>How often something of it has been set.</summary>
    internal int Changes { get; private set; }

    /// <summary>What only this material's shader knows. With any, its things are drawn apart.</summary>
    internal List<MaterialSetting> Settings => settings;

    /// <summary>
    /// The copy shares shader and texture, but its Changes starts at 0 again, so a count means
    /// something only together with its material.
    /// </summary>
    public Material Copy()
    {
        var copy = new Material(Shader)
        {
            Name = Name, colour = colour, tint = tint, saturation = saturation, value = value, hue = hue, glow = glow, texture = texture,
            MainTiling = MainTiling,
        };
        // The constructor has already added the shader's settings; if they stayed, IndexOf would
        // find them before the copied values.
        copy.settings.Clear();
        copy.settings.AddRange(settings);
        return copy;
    }

    /// <summary>
    /// The main texture counts as present even while it is null.
    /// </summary>
    public bool Has(string property) =>
        property is "_Color" or "_TintColor" or "_Sat" or "_Val" or "_HueShift" or "_Glow" or MainTexture || IndexOf(property) >= 0;

    /// <summary>
    /// An unknown name gives 0, and a setting of four numbers gives its first.
    /// </summary>
    public float GetFloat(string property) => property switch
    {
        "_Sat" => saturation,
        "_Val" => value,
        "_HueShift" => hue,
        "_Glow" => glow,
        _ => IndexOf(property) is var i and >= 0 ? settings[i].Value.X : 0,
    };

    public void SetFloat(string property, float number)
    {
        // Counts even if the value stays the same.
        Changes++;
        switch (property)
        {
            case "_Sat": saturation = number; break;
            case "_Val": value = number; break;
            case "_HueShift": hue = number; break;
            case "_Glow": glow = number; break;
            default: Set(MaterialSetting.Of(property, number)); break;
        }
    }

    public Colour GetColour(string property) => property switch
    {
        "_Color" => colour,
        "_TintColor" => tint,
        _ => IndexOf(property) is var i and >= 0 ? settings[i].Colour : Colour.White,
    };

    public void SetColour(string property, Colour value)
    {
        Changes++;
        switch (property)
        {
            case "_Color": colour = value; break;
            case "_TintColor": tint = value; break;
            default: Set(MaterialSetting.Of(property, new Vector4(value.R, value.G, value.B, value.A))); break;
        }
    }

    public Texture? GetTexture(string property) =>
        property == MainTexture ? texture : IndexOf(property) is var i and >= 0 ? settings[i].Texture : null;

    public void SetTexture(string property, Texture? value)
    {
        Changes++;
        if (property == MainTexture)
            texture = value;
        else
            Set(MaterialSetting.Of(property, value));
    }

    /// <summary>
    /// Tiling of another texture is a setting of its own: for "_Mask" it is "_MaskTiling", so the
    /// texture's entry stays.
    /// </summary>
    public void SetTiling(string property, Vector4 value)
    {
        Changes++;
        if (property == MainTexture)
            MainTiling = value;
        else
            Set(MaterialSetting.Of(property + "Tiling", value));
    }

    private int IndexOf(string property)
    {
        for (var i = 0; i < settings.Count; i++)
        {
            if (settings[i].Name == property)
                return i;
        }
        return -1;
    }

    /// <summary>
    /// Replaces the whole entry, including its kind, and keeps its place in the list; a new name
    /// goes to the end.
    /// </summary>
    private void Set(MaterialSetting setting)
    {
        var index = IndexOf(setting.Name);
        if (index >= 0)
            settings[index] = setting;
        else
            settings.Add(setting);
    }
}
