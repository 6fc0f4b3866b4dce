namespace Solvane.Engine;

/// <summary>A value of a material that its shader reads by name: a number, four numbers or a texture.</summary>
internal readonly record struct MaterialSetting(string Name, bool IsNumber, Vector4 Value, bool IsTexture, Texture? Texture)
{
    public Colour Colour => new(Value.X, Value.Y, Value.Z, Value.W);

    public static MaterialSetting Of(string name, float value) => new(name, true, new Vector4(value, 0, 0, 0), false, null);

    public static MaterialSetting Of(string name, Vector4 value) => new(name, false, value, false, null);

    public static MaterialSetting Of(string name, Texture? texture) => new(name, false, default, true, texture);
}
