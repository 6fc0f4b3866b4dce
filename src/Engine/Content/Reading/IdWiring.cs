/*
 * Takes the id of a node as the name of a field, and fills that field on the nearest component
 * above that has it. Apply splits the id, finds the owner and walks into records; Store then looks
 * on the node's object for a value of the field's type and sets it or adds it to a list. Faults go
 * to the errors, where the fields concerned can be excused from the later check for unset ones.
 * One instance has to serve a whole build, since it remembers which fields were taken.
 */
namespace Solvane.Engine;

/// <summary>Puts elements with an id into the fields of that name further up.</summary>
internal sealed class IdWiring(ContentErrors errors)
{
    /// <summary>
    /// Has only what ids set, so a field that an attribute set as well is not told as set twice.
    /// Lists are left out, as they take many.
    /// </summary>
    private readonly HashSet<(object Owner, string Field)> wired = [];

    public void Apply(TemplateNode node)
    {
        if (node.Find("id") is not { } id)
            return;
        // 'Rows.Icon[]' gives the path Rows, Icon with isList true: a component above needs the
        // field Rows, and Icon is looked up inside it.
        var isList = id.Value.EndsWith("[]", StringComparison.Ordinal);
        var path = (isList ? id.Value[..^2] : id.Value).Split('.');
        var to = node.Find("to");
        if (FindOwner(node.Object, path[0], to?.Value) is not { } owner)
        {
            TellUnused(node, id, path[0], to);
            return;
        }

        object holder = owner;
        var member = WiredClass.Of(owner.GetType()).Find(path[0])!;
        foreach (var name in path.AsSpan(1))
        {
            // A further name needs a record to look in, so the holder moves into the record before
            // the name is sought there.
            holder = member.Kind == WiredKind.Record ? member.Get(holder)! : holder;
            if (member.Kind != WiredKind.Record || WiredClass.Of(holder.GetType()).Find(name) is not { } inner)
            {
                errors.Add(id.Place, $"{owner.GetType().Name} has no wired field '{id.Value}'");
                return;
            }

            member = inner;
        }

        Store(holder, member, node, isList, id);
    }

    private static Component? FindOwner(SceneObject o, string field, string? className)
    {
        // Starts at the parent, so an element never fills a field of its own components.
        for (var t = o.Transform.Parent; t != null; t = t.Parent)
        {
            foreach (var component in t.Object.Components)
            {
                if ((className == null || component.IsA(className))
                    && WiredClass.Of(component.GetType()).Find(field) is { Kind: not WiredKind.Event })
                    return component;
            }
        }

        return null;
    }

    private void Store(object holder, WiredMember member, TemplateNode node, bool isList, Setting id)
    {
        var type = isList ? WiredKinds.ElementOf(member.Type) : member.Type;
        if (type == null)
            errors.Add(id.Place, $"{member.NameOn(holder)} is no list");
        else if (References.Find(node.Object, type) is not { } value)
            TellMissing(holder, member, node, type, id);
        else if (isList)
            Append(holder, member, type, value);
        else if (!wired.Add((holder, member.Name)))
            errors.Add(id.Place, $"{member.NameOn(holder)} is set twice");
        else
            member.Set(holder, value);
    }

    private void TellMissing(object holder, WiredMember member, TemplateNode node, Type type, Setting id)
    {
        // The fault is told here or was told when the component failed, so the field need not be
        // reported again as unset.
        errors.Excuse(holder, member.Name);
        if (!node.IsBroken)
            errors.Add(id.Place, $"{member.NameOn(holder)} takes a {type.Name}, and {node.Object.Name} has none");
    }

    private static void Append(object holder, WiredMember member, Type element, object value)
    {
        // Arrays cannot grow, so the values so far are copied into a new list with this one at the
        // end.
        var list = new ListBuilder(member.Type, element);
        foreach (var before in (System.Collections.IEnumerable?)member.Get(holder) ?? Array.Empty<object>())
            list.Add(before);
        list.Add(value);
        member.Set(holder, list.Finish());
    }

    private void TellUnused(TemplateNode node, Setting id, string field, Setting? to)
    {
        // Ids written in a part may stay unused without a fault.
        if (id.Scope.IsPart)
            return;
        var above = new List<Component>();
        for (var t = node.Object.Transform.Parent; t != null; t = t.Parent)
            above.AddRange(t.Object.Components);
        if (to != null && !above.Exists(c => c.IsA(to.Value)))
        {
            errors.AddUnknown(to.Place, "There is nothing above of the class", to.Value, above.Select(c => c.GetType().Name));
            return;
        }

        // The window's own class is what the writer had in mind, not the engine's around the element.
        var meant = above.Find(c => to != null ? c.IsA(to.Value) : c.GetType().Assembly != typeof(Component).Assembly)
            ?? above.FirstOrDefault();
        if (meant == null)
        {
            errors.Add(id.Place, $"Nothing above takes the id '{field}'; name only names");
            return;
        }

        var known = WiredClass.Of(meant.GetType()).Names;
        errors.AddUnknown(id.Place, $"{meant.GetType().Name} has no wired field", field, known);
        errors.Excuse(meant, NearName.Find(field, known));
    }
}
