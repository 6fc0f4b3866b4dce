namespace Solvane.Engine;

/// <summary>A value of a material that its shader reads by name: a number, four numbers or a texture.</summary>
internal readonly record struct MaterialSetting(
    string Name, Vector4 Value = default, Texture? Texture = null, bool IsNumber = false, bool IsTexture = false)
{
    public Colour Colour => new(Value.X, Value.Y, Value.Z, Value.W);

    public static MaterialSetting Of(string name, float value) => new(name, new Vector4(value, 0, 0, 0), IsNumber: true);

    public static MaterialSetting Of(string name, Vector4 value) => new(name, value);

    public static MaterialSetting Of(string name, Texture? texture) => new(name, Texture: texture, IsTexture: true);
}
