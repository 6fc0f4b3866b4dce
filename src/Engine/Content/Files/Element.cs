namespace Solvane.Engine;

/// <summary>An element of a content file as it is written there.</summary>
internal sealed class Element(string name, FilePlace place)
{
    public string Name { get; } = name;

    public FilePlace Place { get; } = place;

    public List<ElementAttribute> Attributes { get; } = [];

    public List<Element> Children { get; } = [];

    /// <summary>The text between the tags, its white space joined; null without any.</summary>
    public string? Text { get; set; }

    public string? this[string attribute]
    {
        get
        {
            foreach (var each in Attributes)
                if (each.Name == attribute)
                    return each.Value;
            return null;
        }
    }

    public FilePlace PlaceOf(string attribute)
    {
        foreach (var each in Attributes)
            if (each.Name == attribute)
                return each.Place;
        return Place;
    }
}

internal readonly record struct ElementAttribute(string Name, string Value, FilePlace Place);
