namespace Solvane.Engine;

/// <summary>A shader with its settings.</summary>
public sealed class Material(Shader shader)
{
    private readonly Dictionary<string, float> floats = [];
    private readonly Dictionary<string, Colour> colours = [];
    private readonly Dictionary<string, Texture?> textures = [];
    private readonly Dictionary<string, Vector4> tilings = [];

    public string Name { get; set; } = "";

    public Shader Shader { get; set; } = shader;

    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name };
        foreach (var (name, value) in floats)
            copy.floats[name] = value;
        foreach (var (name, value) in colours)
            copy.colours[name] = value;
        foreach (var (name, value) in textures)
            copy.textures[name] = value;
        foreach (var (name, value) in tilings)
            copy.tilings[name] = value;
        return copy;
    }

    public bool Has(string property) =>
        floats.ContainsKey(property) || colours.ContainsKey(property) || textures.ContainsKey(property);

    public float GetFloat(string property) => floats.GetValueOrDefault(property);

    public void SetFloat(string property, float value) => floats[property] = value;

    public Colour GetColour(string property) => colours.GetValueOrDefault(property, Colour.White);

    public void SetColour(string property, Colour value) => colours[property] = value;

    public Texture? GetTexture(string property) => textures.GetValueOrDefault(property);

    public void SetTexture(string property, Texture? value) => textures[property] = value;

    /// <summary>Scale in x and y, offset in z and w.</summary>
    public Vector4 GetTiling(string property) => tilings.GetValueOrDefault(property, new Vector4(1, 1, 0, 0));

    public void SetTiling(string property, Vector4 value) => tilings[property] = value;
}
