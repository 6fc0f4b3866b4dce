namespace Solvane.Engine;

/// <summary>The scenes of the content folder. Their list, scenes.xml, gives their numbers and names the object layers.</summary>
internal static class SceneFiles
{
    private const string ListName = "scenes";

    /// <summary>In the order of their numbers.</summary>
    public static IReadOnlyList<string> Names { get; private set; } = [];

    public static bool Has(string name) => name != ListName && ContentFolder.Find("scenes", name) != null;

    /// <summary>Builds all objects of the scene, then settles its roots. What is created is enabled after this returns.</summary>
    public static void Build(Scene scene)
    {
        var errors = new ContentErrors();
        var trees = Build(scene.Name, errors);
        errors.Log();
        SceneObject.Place(trees, null);
    }

    public static List<SceneObject> Build(string name, ContentErrors errors)
    {
        var builder = new TemplateBuilder(errors);
        var trees = new TemplateReader(errors).ReadScene(name).ConvertAll(builder.Construct);
        builder.Wire();
        return trees;
    }

    public static void ReadList(ContentErrors errors)
    {
        Names = [];
        if (ContentFolder.Find("scenes", ListName) is not { } path
            || ElementReader.Read(path, ContentFolder.Shown(path), errors) is not { } root)
            return;
        Layers.Define((root["layers"] ?? "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries));
        Names = [.. root.Children.Select(scene => scene["name"] ?? "")];
        foreach (var scene in root.Children)
        {
            if (!Has(scene["name"] ?? ""))
                errors.AddUnknown(scene.PlaceOf("name"), "There is no scene", scene["name"] ?? "", ContentFolder.Files("scenes").Keys);
        }
    }
}
