namespace Solvane.Engine;

/// <summary>An element with its styles applied and its includes put in.</summary>
internal sealed class TemplateNode(string className, FilePlace place, TemplateScope scope)
{
    /// <summary>The class of the main component, or Object for none.</summary>
    public string ClassName { get; } = className;

    /// <summary>What the object is called when nobody names it: its class, or for the root of a template the file.</summary>
    public string PlainName { get; set; } = className;

    public FilePlace Place { get; } = place;

    public TemplateScope Scope { get; } = scope;

    /// <summary>In the order they apply. Each comes once, as the last one to set it left it.</summary>
    public List<Setting> Settings { get; } = [];

    public List<TemplateNode> Children { get; } = [];

    /// <summary>Records written as elements, with the file whose names they use.</summary>
    public List<(Element List, TemplateScope Scope)> Lists { get; } = [];

    /// <summary>Takes the children that an including file gives.</summary>
    public bool IsSlot { get; set; }

    public string? Text { get; set; }

    public FilePlace TextPlace { get; set; }

    /// <summary>The component that the class names, once built.</summary>
    public Component? Main { get; set; }

    public SceneObject Object { get; set; } = null!;

    /// <summary>The main component could not be made, which was told already.</summary>
    public bool IsBroken => Main == null && ClassName != "Object";

    public Setting? Find(string name)
    {
        foreach (var setting in Settings)
        {
            if (setting.Name == name)
                return setting;
        }

        return null;
    }

    public void Set(Setting setting)
    {
        for (var i = 0; i < Settings.Count; i++)
        {
            if (Settings[i].Name != setting.Name)
                continue;
            Settings[i] = setting.Name == "add" ? setting with { Value = $"{Settings[i].Value} {setting.Value}" } : setting;
            return;
        }

        Settings.Add(setting);
    }
}

/// <summary>One attribute and the file whose names it uses.</summary>
/// <param name="Place">Where its value is written.</param>
/// <param name="Use">Where it is applied: for a style's attribute, where the style is named.</param>
internal sealed record Setting(string Name, string Value, FilePlace Place, FilePlace Use, TemplateScope Scope)
{
    public Setting(string name, string value, FilePlace place, TemplateScope scope) : this(name, value, place, place, scope)
    {
    }
}
