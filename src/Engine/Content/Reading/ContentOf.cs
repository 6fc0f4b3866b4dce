namespace Solvane.Engine;

/// <summary>Content that a field names: a template for components and objects, else a sprite, sound, material or data file.</summary>
internal static class ContentOf
{
    /// <param name="root">Of the template that names the content.</param>
    public static object? Find(Type type, string name, SceneObject? root, ContentErrors errors, FilePlace place)
    {
        if (WiredKinds.IsReference(type))
            return FindTemplate(type, name, root, errors, place);
        if (Resources.KindOf(type) is not { } kind)
            errors.Add(place, $"A {type.Name} cannot be named in a file");
        else if (ContentFolder.Find(kind, name) == null)
            errors.AddUnknown(place, $"There is no {type.Name.ToLowerInvariant()}", name, ContentFolder.Files(kind).Keys);
        else if (Resources.Find(type, name, errors) is not { } content)
            errors.Add(place, $"'{name}' cannot be read as a {type.Name}");
        else
            return content;
        return null;
    }

    private static object? FindTemplate(Type type, string name, SceneObject? root, ContentErrors errors, FilePlace place)
    {
        if (ContentFolder.Find("templates", name) == null)
            errors.AddUnknown(place, "There is no template", name, ContentFolder.Files("templates").Keys);
        else if (Templates.Find(name, errors) is not { } template)
            errors.Add(place, $"The template '{name}' cannot be read");
        else if (template == root)
            // Each copy would find itself there instead of the template.
            errors.Add(place, $"The template '{name}' names itself");
        else if (References.Find(template, type) is not { } value)
            errors.Add(place, $"The template '{name}' has no {type.Name}");
        else
            return value;
        return null;
    }
}
