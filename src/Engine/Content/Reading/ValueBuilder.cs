/*
 * Puts the attributes, texts and lists of content elements into the wired members of components
 * and plain records. A member is found by name or dotted path; then its text is read into the
 * member's type and stored, bound as the call of an event, or gathered item by item into a list. A
 * text that points at a field of another element is queued, because that field may not have its
 * own value yet, so Finish must run after all other calls. Problems go to the shared
 * ContentErrors, and the caller can carry on with the next setting.
 */
namespace Solvane.Engine;

/// <summary>Puts the values of attributes into wired members.</summary>
internal sealed class ValueBuilder(ContentErrors errors)
{
    private readonly SettingReader reader = new(errors);

    /// <summary>Values taken from other fields, which must be set first.</summary>
    private readonly List<Action> later = [];

    public void Apply(TemplateNode node, Setting setting)
    {
        var (owner, member) = FindMember(node, setting.Name, setting.Use);
        if (member == null)
            return;
        // An event member already holds its signal, which gets a call bound to it; members of
        // other kinds have their value replaced.
        if (member.Kind == WiredKind.Event)
            Bind((ISignal)member.Get(owner!)!, node, setting);
        else
            Assign(owner!, member, node, setting);
    }

    public void ApplyList(TemplateNode node, Element list, TemplateScope scope)
    {
        if (list["field"] is not { } field)
        {
            errors.Add(list.Place, "List needs the name of a field");
            return;
        }

        var (owner, member) = FindMember(node, field, list.PlaceOf("field"));
        if (member != null)
            FillList(owner!, member, node, list, scope);
    }

    /// <summary>Fills an instance of a plain class from an element's attributes, text and lists.</summary>
    public void FillRecord(object record, Element item, TemplateNode? node, TemplateScope scope)
    {
        var members = WiredClass.Of(record.GetType());
        // Attributes go first, so the element's text wins over an attribute called text. Names are
        // looked up whole here, without dotted paths.
        foreach (var attribute in item.Attributes)
            Set(new Setting(attribute.Name, attribute.Value, attribute.Place, scope));
        if (item.Text != null)
            Set(new Setting("text", item.Text, item.Place, scope));
        foreach (var list in item.Children)
        {
            if (list.Name != "List" || list["field"] is not { } field)
                errors.Add(list.Place, $"Only <List field=\"…\"> may stand in {item.Name}");
            else if (members.Find(field) is { } member)
                FillList(record, member, node, list, scope);
            else
                errors.AddUnknown(list.PlaceOf("field"), $"{record.GetType().Name} has no wired field", field, members.Names);
        }

        void Set(Setting setting)
        {
            if (members.Find(setting.Name) is { } member)
                Assign(record, member, node, setting);
            else
                errors.AddUnknown(setting.Place, $"{record.GetType().Name} has no wired field", setting.Name, members.Names);
        }
    }

    public void Finish()
    {
        // Steps run in the order they were queued. They store at once and queue nothing
        // themselves, as the list must not grow while it is walked; clearing it keeps a second
        // call from repeating them.
        foreach (var step in later)
            step();
        later.Clear();
    }

    private (object? Owner, WiredMember? Member) FindMember(TemplateNode node, string path, FilePlace place)
    {
        // A miss here falls through, so that the walk below can tell of the unknown name.
        if (node.Main != null && !path.Contains('.') && WiredClass.Of(node.Main.GetType()).Find(path) is { } plain)
            return (node.Main, plain);
        var parts = path.Split('.');
        // A capitalised first part with more behind it names a component on the node's object:
        // 'Image.color' starts at part 1 on the Image found there, while 'shadow.size' starts at
        // part 0 on node.Main.
        var first = char.IsUpper(parts[0][0]) && parts.Length > 1 ? 1 : 0;
        object? owner = first == 1 ? node.Object.Find(parts[0]) : node.Main;
        if (owner == null)
        {
            // A component that could not be made was told of already.
            if (first == 0 && node.ClassName == "Object")
                errors.Add(place, $"Object has no fields such as '{path}'; name the component");
            return default;
        }

        for (var i = first; ; i++)
        {
            var members = WiredClass.Of(owner.GetType());
            if (members.Find(parts[i]) is not { } member)
            {
                errors.AddUnknown(place, $"{owner.GetType().Name} has no wired field", parts[i], members.Names);
                errors.Excuse(owner, NearName.Find(parts[i], members.Names));
                return default;
            }

            if (i == parts.Length - 1)
                return (owner, member);
            // Only a record that already has a value can be stepped into; the walk creates nothing
            // on its way.
            if (member.Kind != WiredKind.Record || member.Get(owner) is not { } inner)
            {
                errors.Add(place, $"{member.NameOn(owner)} has no fields of its own");
                return default;
            }

            owner = inner;
        }
    }

    /// <summary>
    /// Null from the reader means that the text could not be read, so empty text is handled before
    /// it: a string gets "", another reference type gets null, and a value type leaves it to the
    /// reader.
    /// </summary>
    private void Assign(object owner, WiredMember member, TemplateNode? node, Setting setting)
    {
        // '#panel.title' waits for Finish only if the member is a reference type other than
        // string; otherwise it is read at once like any text, as is '#panel' without a dot.
        if (setting.Value.StartsWith('#') && setting.Value.Contains('.') && !member.Type.IsValueType && member.Type != typeof(string))
            AssignLater(owner, member, setting);
        else if (setting.Value == "" && !member.Type.IsValueType)
            Store(owner, member, member.Type == typeof(string) ? "" : null, setting.Place);
        else if (reader.Read(member.Type, setting.Value, new SettingPlace(setting.Place, owner, member, node, setting.Scope)) is { } value)
            Store(owner, member, value, setting.Place);
        else
            errors.Excuse(owner, member.Name);
    }

    /// <summary>On its own, or each setting that is read at once would pay for this closure, too.</summary>
    private void AssignLater(object owner, WiredMember member, Setting setting) => later.Add(() => AssignFromField(owner, member, setting));

    private void AssignFromField(object owner, WiredMember member, Setting setting)
    {
        // Cut at the first dot only: '#shop.Image.color' gives the element 'shop' and the path
        // 'Image.color', which FindMember can follow.
        var path = setting.Value[1..].Split('.', 2);
        if (setting.Scope.Find(path[0]) is not { } source)
        {
            errors.AddUnknown(setting.Place, "There is no element", path[0], setting.Scope.Names);
            return;
        }

        var (from, field) = FindMember(source, path[1], setting.Place);
        if (field == null)
            return;
        // Null needs its own test below, since IsInstanceOfType is false for it.
        var value = field.Get(from!);
        if (value == null || member.Type.IsInstanceOfType(value))
            Store(owner, member, value, setting.Place);
        else
            errors.Add(setting.Place,
                $"{member.NameOn(owner)} takes a {member.Type.Name}, not the {value.GetType().Name} of {setting.Value}");
    }

    private void Store(object owner, WiredMember member, object? value, FilePlace place)
    {
        // A setter that throws becomes an error at this place instead of ending the build. The
        // inner exception is preferred because a reflective call wraps the real cause.
        try
        {
            member.Set(owner, value);
        }
        catch (Exception e)
        {
            errors.Add(place, $"{member.NameOn(owner)}: {(e.InnerException ?? e).Message}");
        }
    }

    private void Bind(ISignal signal, TemplateNode node, Setting setting)
    {
        if (setting.Value == "")
            return;
        var call = EventCall.Read(node.Object, setting.Value, name => setting.Scope.Find(name)?.Object);
        if (call == null)
        {
            errors.Add(setting.Place, $"'{setting.Value}' is no call such as OnClose or ShopPanel.OnTab(2)");
            return;
        }

        // The call is bound even when Check finds a problem, since Check only reports. Run looks
        // for the target anew each time.
        signal.Bind(call);
        call.Check(signal.ValueType, errors, setting.Place);
    }

    private void FillList(object owner, WiredMember member, TemplateNode? node, Element source, TemplateScope scope)
    {
        if (WiredKinds.ElementOf(member.Type) is not { } element)
        {
            errors.Add(source.Place, $"{member.NameOn(owner)} is no list");
            return;
        }

        var list = new ListBuilder(member.Type, element);
        foreach (var item in source.Children)
        {
            // Each record item is a new instance, which needs a parameterless constructor, and its
            // own lists are filled by recursion. Other items that cannot be read are left out, so
            // later ones move up: of three with a bad second, two remain.
            if (WiredKinds.Of(element) == WiredKind.Record)
            {
                var record = Activator.CreateInstance(element)!;
                FillRecord(record, item, node, scope);
                list.Add(record);
            }
            else if (reader.Read(element, item["value"] ?? item.Text
                ?? "", new SettingPlace(item.Place, owner, member, node, scope)) is { } value)
            {
                list.Add(value);
            }
        }

        Store(owner, member, list.Finish(), source.Place);
    }
}
