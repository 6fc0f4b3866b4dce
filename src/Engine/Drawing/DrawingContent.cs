/*
 * Open hands the readers to Resources, which then turns names into textures and materials through
 * them. A material's file is read into one element, its shader is looked up, and each other
 * attribute goes through Set, which chooses the kind of setting from the value's text. Problems on
 * the way are gathered and logged together at the end.
 */
namespace Solvane.Engine;

/// <summary>Reads pictures, materials and fonts of the content folder.</summary>
internal static class DrawingContent
{
    /// <summary>Follows a texture's name where its scale and offset are set.</summary>
    private const string Tiling = "Tiling";

    /// <summary>Teaches <see cref="Resources"/> the kinds, and sets texts with the folder's fonts from now on.</summary>
    public static void Open()
    {
        Resources.Register("sprites", SpriteFiles.Read);
        Resources.Register("sprites", ReadTexture);
        Resources.Register("materials", ReadMaterial);
        SpriteFiles.Reset();
        Shader.Forget();
        FontLibrary.Open(ContentFolder.Files("fonts").Values);
    }

    /// <summary>
    /// A file that does not decode is logged and gives null; an error while reading its bytes goes
    /// on to the caller.
    /// </summary>
    private static Texture? ReadTexture(string name, string path)
    {
        var texture = Texture.FromFile(File.ReadAllBytes(path));
        if (texture == null)
            ProgramLog.Error($"{ContentFolder.Shown(path)} is no picture.");
        return texture;
    }

    /// <summary>A material file has one element: its attributes are the shader's name and values for its settings.</summary>
    private static Material? ReadMaterial(string name, string path)
    {
        var errors = new ContentErrors();
        var material = ElementReader.Read(path, ContentFolder.Shown(path), errors) is { } root ? ReadMaterial(name, root, errors) : null;
        errors.Log();
        return material;
    }

    private static Material? ReadMaterial(string name, Element root, ContentErrors errors)
    {
        // Without a shader attribute the standard one is looked up. An unknown shader ends the
        // reading, since settings can only be checked against a shader.
        if (Shader.Find(root["shader"] ?? nameof(Shader.Standard)) is not { } shader)
        {
            errors.AddUnknown(root.PlaceOf("shader"), "There is no shader", root["shader"]!, ContentFolder.Files("shaders").Keys);
            return null;
        }
        var material = new Material(shader) { Name = name };
        foreach (var setting in root.Attributes)
        {
            // A refused setting is only reported; the material still comes back with the others.
            if (setting.Name != "shader" && !Set(material, setting))
                errors.AddUnknown(setting.Place, $"{shader.Name} takes no such setting or value:", $"{setting.Name}={setting.Value}", []);
        }
        return material;
    }

    private static bool Set(Material material, ElementAttribute setting)
    {
        // "GlowTiling" with four numbers sets the tiling of "Glow". This stands before the Has
        // test, which would look for the full name; a value that is no Vector4 goes on as an
        // ordinary setting.
        if (setting.Name.EndsWith(Tiling, StringComparison.Ordinal) && ValueReader.TryRead(typeof(Vector4), setting.Value, out var tiling))
        {
            material.SetTiling(setting.Name[..^Tiling.Length], (Vector4)tiling!);
            return true;
        }
        if (!material.Has(setting.Name))
            return false;
        // The first reading that fits wins, so a texture whose name also reads as a number or
        // colour is not loaded here.
        if (ValueReader.TryRead(typeof(float), setting.Value, out var number))
            material.SetFloat(setting.Name, (float)number!);
        else if (ValueReader.TryRead(typeof(Colour), setting.Value, out var colour))
            material.SetColour(setting.Name, (Colour)colour!);
        else if (Resources.Load<Texture>(setting.Value) is { } texture)
            material.SetTexture(setting.Name, texture);
        else
            return false;
        return true;
    }
}
