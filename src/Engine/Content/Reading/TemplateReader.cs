/*
 * Reads templates and scenes into trees of TemplateNode in which styles, includes and Set are
 * already worked in. An element goes through ReadNode, which applies its attributes and then adds
 * its children. An Include goes through ReadInclude, which reads the named file as a tree of its
 * own and lays the attributes and children of the Include over it. Each reading of a file gets its
 * own TemplateScope, linked to that of the including file. Faults go to the errors, and an Include
 * that fails is left out.
 */
namespace Solvane.Engine;

/// <summary>Turns template files into trees of nodes: styles are applied, included files put in.</summary>
internal sealed class TemplateReader(ContentErrors errors)
{
    /// <summary>Frames that many files include are read once.</summary>
    private static readonly Dictionary<string, Element> parts = [];

    public static void Forget() => parts.Clear();

    /// <summary>Whether a file is a frame that only makes sense inside others.</summary>
    public static bool IsPart(string path, ContentErrors errors) =>
        ElementReader.Read(path, ContentFolder.Shown(path), errors)?["part"] == "true";

    /// <summary>The tree of one template; null when it cannot be read.</summary>
    public TemplateNode? ReadTemplate(string name, TemplateScope? parent = null)
    {
        if (ReadFile("templates", name) is not { } root
            || ReadNode(root, new TemplateScope(name, root["part"] == "true", parent)) is not { } node)
            return null;
        node.PlainName = name;
        return node;
    }

    /// <summary>The trees of a scene's root objects.</summary>
    public List<TemplateNode> ReadScene(string name)
    {
        var nodes = new List<TemplateNode>();
        if (ReadFile("scenes", name) is { } root)
        {
            // One scope for all roots, so they can name each other. The file's root element makes
            // no object.
            var scope = new TemplateScope(name, false, null);
            foreach (var child in root.Children)
                AddNode(nodes, child, scope);
        }

        return nodes;
    }

    private Element? ReadFile(string kind, string name)
    {
        if (parts.TryGetValue(name, out var known))
            return known;
        // The name has to exist in the folder, which ReadInclude checks before.
        var path = ContentFolder.Find(kind, name)!;
        var root = ElementReader.Read(path, ContentFolder.Shown(path), errors);
        // Only the elements are kept. Each Include makes new nodes from them, so changes to one do
        // not reach another.
        if (root?["part"] == "true")
            parts[name] = root;
        return root;
    }

    private void AddNode(List<TemplateNode> into, Element element, TemplateScope scope)
    {
        if (ReadNode(element, scope) is { } node)
            into.Add(node);
    }

    private TemplateNode? ReadNode(Element element, TemplateScope scope)
    {
        if (element.Name == "Include")
            return ReadInclude(element, scope);
        var node = new TemplateNode(element.Name, element.Place, scope);
        Apply(element, node, scope);
        AddChildren(element, node, node, scope);
        return node;
    }

    private TemplateNode? ReadInclude(Element include, TemplateScope scope)
    {
        var file = include["file"];
        if (file == null)
        {
            errors.Add(include.Place, "Include needs a file");
            return null;
        }

        if (ContentFolder.Find("templates", file) == null)
        {
            errors.AddUnknown(include.PlaceOf("file"), "There is no template", file, ContentFolder.Files("templates").Keys);
            return null;
        }

        // Stops a file that leads back to itself, directly or through others, which would be read
        // without end.
        if (scope.Trail().Contains(file))
        {
            errors.Add(include.PlaceOf("file"), $"{file} includes itself: {string.Join(" > ", scope.Trail().Reverse().Append(file))}");
            return null;
        }

        if (ReadTemplate(file, scope) is not { } node)
            return null;
        // Runs after the file's own attributes, so those of the Include win; 'add' alone is joined
        // to what was there.
        Apply(include, node, scope);
        AddChildren(include, node, FindSlot(node, node.Scope) ?? node, scope);
        return node;
    }

    /// <summary>Applies styles, attributes and text of an element, in this order.</summary>
    private void Apply(Element element, TemplateNode node, TemplateScope scope)
    {
        // Styles go first wherever they are written, so the element's own attributes win over
        // them.
        foreach (var attribute in element.Attributes)
        {
            if (attribute.Name == "style")
                ApplyStyles(attribute, node, scope, 0);
        }

        foreach (var attribute in element.Attributes)
        {
            // These steer the reading. The name of a Set tells which element it changes, and would
            // rename that element here.
            if (attribute.Name is "style" or "part" or "slot" || (attribute.Name == "file" && element.Name == "Include")
                || (attribute.Name == "name" && element.Name == "Set"))
                continue;
            node.Set(new Setting(attribute.Name, attribute.Value, attribute.Place, scope));
            // The name belongs to the file that writes it: the id of an Include is known in the
            // including file.
            if (attribute.Name is "id" or "name")
                scope.Add(ObjectSettings.NameOf(attribute.Value), node);
        }

        if (element["slot"] == "true")
            node.IsSlot = true;
        if (element.Text != null)
            (node.Text, node.TextPlace) = (element.Text, element.Place);
    }

    private void ApplyStyles(ElementAttribute attribute, TemplateNode node, TemplateScope scope, int depth)
    {
        foreach (var name in attribute.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (Styles.Find(name, errors) is not { } style)
            {
                errors.AddUnknown(attribute.Place, "There is no style", name, Styles.Names(errors));
                continue;
            }

            // The attribute on the element has depth 0, so a circle of styles ends at depth 11.
            if (depth > 10)
            {
                errors.Add(attribute.Place, $"The style '{name}' builds on itself");
                return;
            }

            // What a style builds on is applied before its own attributes, which win. The place is
            // replaced so that faults point to the element and not to the styles file.
            foreach (var inner in style.Attributes)
            {
                if (inner.Name == "style")
                    ApplyStyles(inner with { Place = attribute.Place }, node, scope, depth + 1);
            }

            foreach (var inner in style.Attributes)
            {
                if (inner.Name is not ("name" or "style"))
                    node.Set(new Setting(inner.Name, inner.Value, inner.Place, attribute.Place, scope));
            }
        }
    }

    /// <summary>
    /// Set finds its target by the names of changed, while new children go below into. Below a
    /// plain element changed has the scope of the file itself, and Set is refused: it only reaches
    /// into included files.
    /// </summary>
    private void AddChildren(Element element, TemplateNode changed, TemplateNode into, TemplateScope scope)
    {
        foreach (var child in element.Children)
        {
            if (child.Name == "List")
                into.Lists.Add((child, scope));
            else if (child.Name != "Set")
                AddNode(into.Children, child, scope);
            else if (child["name"] is not { } name)
                errors.Add(child.Place, "Set needs the name of an element");
            else if (changed.Scope.FindHere(name) is not { } target || changed.Scope == scope)
                errors.AddUnknown(child.PlaceOf("name"), $"{changed.Scope.File} has no element", name, changed.Scope.Names);
            else
            {
                // Children of a Set go right below its target, not into a slot.
                Apply(child, target, scope);
                AddChildren(child, target, target, scope);
            }
        }
    }

    private static TemplateNode? FindSlot(TemplateNode node, TemplateScope scope)
    {
        // The slot of a deeper Include has another scope and is passed over. Of several, the first
        // in reading order is taken.
        if (node.IsSlot && node.Scope == scope)
            return node;
        foreach (var child in node.Children)
        {
            if (FindSlot(child, scope) is { } slot)
                return slot;
        }

        return null;
    }
}
