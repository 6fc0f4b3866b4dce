/*
 * Builds scene objects from node trees in two passes. Construct makes the objects and components
 * of a tree and collects its nodes, and may be called for several trees. Wire then goes through
 * the collected nodes, when the objects that settings may name exist: it applies the objects' own
 * settings, then component values, then ids, lets the ValueBuilder finish, and checks last that
 * required fields are set. A class that is unknown or cannot be made is told to the errors, and
 * the rest is still built.
 */
namespace Solvane.Engine;

/// <summary>Makes objects and components from the nodes of a file and wires them. Nothing in them is called yet.</summary>
internal sealed class TemplateBuilder(ContentErrors errors)
{
    private readonly List<TemplateNode> nodes = [];
    private readonly ValueBuilder values = new(errors);

    /// <summary>Makes everything of a tree, without any settings.</summary>
    public SceneObject Construct(TemplateNode root) => Construct(root, null);

    /// <summary>Sets everything that was constructed.</summary>
    public void Wire()
    {
        // Each step runs over all nodes before the next one starts. Parents stand before their
        // children in the list, which the inherited layer needs.
        foreach (var node in nodes)
            ObjectSettings.Apply(node, errors);
        foreach (var node in nodes)
            ApplySettings(node);
        var ids = new IdWiring(errors);
        foreach (var node in nodes)
            ids.Apply(node);
        values.Finish();
        foreach (var node in nodes)
        {
            // Waits until attributes, lists and ids have had their turn, since any of them may
            // fill a required field.
            CheckRequired(node);
            if (node.Main is Label { Font: not "" } label && !FontLibrary.Has(label.Font))
                errors.AddUnknown(node.Find("font")?.Place ?? node.Place, "There is no font", label.Font, FontLibrary.Families);
        }
    }

    private SceneObject Construct(TemplateNode node, SceneObject? parent)
    {
        nodes.Add(node);
        var type = FindClass(node.ClassName, node.Place);
        var name = (node.Find("id") ?? node.Find("name")) is { } setting ? ObjectSettings.NameOf(setting.Value) : node.PlainName;
        // A root has no parent, and null is not a UIRect either, so its own needs are checked,
        // too. Below a rectangle nothing more is asked for.
        var needsRect = parent?.Transform is not UIRect
            && (ObjectSettings.NeedRect(node) || (type != null && NeedsRect(type)) || OthersNeedRect(node));
        node.Object = parent == null ? SceneObject.NewTemplate(name, needsRect) : new SceneObject(name, parent.Transform, needsRect);
        // Only the exact text 'false' turns it off.
        node.Object.SetActive(node.Find("active")?.Value != "false");
        node.Main = type == null ? null : Add(node.Object, type, node.Place);
        // The main component exists by now, so a dotted attribute that names its class adds no
        // second one.
        AddOthers(node);
        foreach (var child in node.Children)
            Construct(child, node.Object);
        return node.Object;
    }

    private static bool OthersNeedRect(TemplateNode node)
    {
        foreach (var name in OtherClasses(node))
        {
            if (ComponentTypes.Find(name.Class) is { } type && NeedsRect(type))
                return true;
        }

        return false;
    }

    private static bool NeedsRect(Type type) =>
        typeof(Graphic).IsAssignableFrom(type) || typeof(Selectable).IsAssignableFrom(type) || typeof(LayoutGroup).IsAssignableFrom(type)
        || typeof(ScrollView).IsAssignableFrom(type) || type == typeof(Canvas);

    private void AddOthers(TemplateNode node)
    {
        foreach (var (name, place) in OtherClasses(node))
            AddMissing(node, name, place);
    }

    /// <summary>What `add` lists and what dotted attributes name.</summary>
    private static IEnumerable<(string Class, FilePlace Place)> OtherClasses(TemplateNode node)
    {
        if (node.Find("add") is { } add)
        {
            foreach (var name in add.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                yield return (name, add.Place);
        }

        foreach (var setting in node.Settings)
        {
            // 'Label.font' gives the class Label. A name that starts with a dot or without a
            // capital is not taken for a class.
            if (setting.Name.IndexOf('.') is var dot and > 0 && char.IsUpper(setting.Name[0]))
                yield return (setting.Name[..dot], setting.Place);
        }
    }

    private void AddMissing(TemplateNode node, string className, FilePlace place)
    {
        // A class named by several settings is added once, as Find sees the first.
        if (node.Object.Find(className) == null && FindClass(className, place) is { } type)
            Add(node.Object, type, place);
    }

    private Component? Add(SceneObject o, Type type, FilePlace place)
    {
        try
        {
            return o.Add(type);
        }
        catch (Exception e)
        {
            // What a constructor throws can come wrapped by reflection, and then the inner
            // exception has the telling message.
            errors.Add(place, $"{type.Name} cannot be made: {(e.InnerException ?? e).Message}");
            return null;
        }
    }

    private Type? FindClass(string name, FilePlace place)
    {
        // Object stands for no component and is no fault. Abstract classes and data classes are
        // told as unknown.
        if (name == "Object")
            return null;
        if (ComponentTypes.Find(name) is { IsAbstract: false } type && typeof(Component).IsAssignableFrom(type))
            return type;
        errors.AddUnknown(place, "There is no component", name, ComponentTypes.Names.Append("Include"));
        return null;
    }

    private void ApplySettings(TemplateNode node)
    {
        foreach (var setting in node.Settings)
        {
            if (!ObjectSettings.IsOne(setting.Name))
                values.Apply(node, setting);
        }

        foreach (var (list, scope) in node.Lists)
            values.ApplyList(node, list, scope);
        if (node.Text != null)
            ApplyText(node, node.Text);
    }

    private void ApplyText(TemplateNode node, string text)
    {
        values.Apply(node, new Setting("text", text, node.TextPlace, node.Scope));
        if (node.Find("key") is not { } key)
            return;
        // Without a set of language keys nothing is compared, since null == false is false.
        if (errors.LanguageKeys?.Contains(key.Value) == false)
            errors.AddUnknown(key.Place, "There is no language key", key.Value, errors.LanguageKeys);
        // A backslash followed by n in the file becomes a line break here.
        if (node.Main != null)
            Templates.TellKey(node.Main, key.Value, text.Replace("\\n", "\n"));
    }

    private void CheckRequired(TemplateNode node)
    {
        foreach (var component in node.Object.Components)
        {
            foreach (var member in WiredClass.Of(component.GetType()).Checked)
            {
                // Such a member is a fault whatever its value; others only when they are null and
                // no fault about them was told before.
                if (member.Kind == WiredKind.Refused)
                    errors.Add(node.Place, $"{member.NameOn(component)} is of a kind that copies cannot keep apart");
                else if (member.Get(component) == null && !errors.IsExcused(component, member.Name))
                    errors.Add(node.Place, $"{member.NameOn(component)} must be set");
            }
        }
    }
}
