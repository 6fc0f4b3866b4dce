/*
 * Turns the element tree of one animation file into an AnimationFile. Clips are read first, then
 * states, which look up their clips, then changes, which look up their states, so a file may
 * declare the three kinds in any order. Mistakes are added to the shared errors and reading goes
 * on with a fallback value, so that one pass can report several. A file with mistakes is therefore
 * still returned; the result is null only where ElementReader gives no root.
 */
namespace Solvane.Engine;

/// <summary>Reads animation files.</summary>
internal sealed class AnimationReader(string name, ContentErrors errors)
{
    /// <summary>
    /// CheckNames looks up each element name it allows here, so a name added to one of its calls
    /// needs an entry too, or the lookup throws.
    /// </summary>
    private static readonly Dictionary<string, string[]> attributes = new()
    {
        ["State"] = ["name", "tag", "clip", "behaviour"],
        ["On"] = ["trigger", "flag", "number", "is", "end", "from", "go"],
        ["Clip"] = ["name", "length", "loop"],
        ["Track"] = ["on", "field", "keys", "ease"],
        ["Event"] = ["at", "call"],
    };

    private readonly AnimationFile file = new(name);

    public static AnimationFile? Read(string name, string path, ContentErrors errors) =>
        ElementReader.Read(path, ContentFolder.Shown(path), errors) is { } root ? new AnimationReader(name, errors).Read(root) : null;

    private AnimationFile Read(Element root)
    {
        foreach (var element in root.Children)
            CheckNames(element, "State", "On", "Clip");
        foreach (var clip in root.Children.Where(e => e.Name == "Clip"))
            ReadClip(clip);
        // States keep the order of the file, which matters because the first is the entry.
        foreach (var state in root.Children.Where(e => e.Name == "State"))
            ReadState(state);
        foreach (var change in root.Children.Where(e => e.Name == "On"))
            ReadChange(change);
        if (file.States.Count == 0)
            errors.Add(root.Place, "An animation needs a State");
        return file;
    }

    private void ReadState(Element element)
    {
        FileClip? clip = null;
        // An unknown name leaves the clip null, so the state is still added, as one that moves
        // nothing, and changes that lead to it are not reported as well.
        if (element["clip"] is { } clipName && !file.Clips.TryGetValue(clipName, out clip))
            errors.AddUnknown(element.PlaceOf("clip"), "There is no clip", clipName, file.Clips.Keys);
        Type? behaviour = null;
        if (element["behaviour"] is { } behaviourName)
        {
            behaviour = ComponentTypes.Find(behaviourName);
            if (behaviour?.IsSubclassOf(typeof(StateBehaviour)) != true)
                errors.Add(element.PlaceOf("behaviour"), $"There is no state behaviour '{behaviourName}'");
        }

        file.States.Add(new FileState(Require(element, "name"), element["tag"] ?? "", clip, behaviour));
    }

    private void ReadChange(Element element)
    {
        if (FindState(element, "go") is not { } to)
            return;
        // Called only to report an unknown name; the change itself keeps the name, not the state.
        if (element["from"] != null)
            FindState(element, "from");
        // A leading exclamation mark asks for the flag to be off: "!open" becomes Flag "open" with
        // IsFlagOff true.
        var flag = element["flag"];
        var change = new FileChange(to)
        {
            From = element["from"],
            Trigger = element["trigger"],
            Flag = flag?.TrimStart('!'),
            IsFlagOff = flag?.StartsWith('!') == true,
            Number = element["number"],
            Value = element["is"] == null ? 0 : Read<int>(element, "is"),
            AtEnd = element["end"] != null && Read<bool>(element, "end"),
        };
        // "from" and "is" are no conditions by themselves, so a change with only these is reported
        // and dropped.
        if (change is { Trigger: null, Flag: null, Number: null, AtEnd: false })
            errors.Add(element.Place, "A change needs a trigger, flag, number or end");
        else
            file.Changes.Add(change);
    }

    private FileState? FindState(Element element, string attribute)
    {
        var wanted = Require(element, attribute);
        var state = file.States.Find(s => s.Name == wanted);
        // Require has already reported an empty name, so it isn't reported twice.
        if (state == null && wanted != "")
            errors.AddUnknown(element.PlaceOf(attribute), "There is no state", wanted, file.States.Select(s => s.Name));
        return state;
    }

    private void ReadClip(Element element)
    {
        var tracks = new List<FileTrack>();
        var events = new List<FileEvent>();
        foreach (var child in element.Children)
        {
            CheckNames(child, "Track", "Event");
            if (child.Name == "Track" && ReadTrack(child) is { } track)
                tracks.Add(track);
            else if (child.Name == "Event")
                events.Add(new FileEvent(Read<float>(child, "at"), Require(child, "call"), child.Place));
        }

        // The length if none is given: the latest key or event. With tracks that end at 1 and 2
        // and an event at 2.5 it is 2.5. Taking the last time relies on ReadTrack giving no track
        // without keys.
        var last = Math.Max(
            tracks.Count == 0 ? 0 : tracks.Max(t => t.Times[^1]),
            events.Count == 0 ? 0 : events.Max(e => e.At));
        var length = element["length"] == null ? last : Read<float>(element, "length");
        var loops = element["loop"] != null && Read<bool>(element, "loop");
        var clipName = Require(element, "name");
        // A later clip of the same name replaces the earlier one. Events are sorted by time,
        // whatever their order in the file.
        file.Clips[clipName] = new FileClip(clipName, length, loops, tracks, events.OrderBy(e => e.At).ToList());
    }

    private FileTrack? ReadTrack(Element element)
    {
        var keys = Require(element, "keys").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var (times, values) = (new float[keys.Length], new string[keys.Length]);
        for (var i = 0; i < keys.Length; i++)
        {
            var colon = keys[i].IndexOf(':');
            // "0:1 2:0" gives the times 0 and 2 with the values "1" and "0". Equal times pass,
            // falling ones don't. Only the first colon splits, so a value may contain more of
            // them, but no spaces. One bad key drops the whole track.
            if (colon < 0 || !ValueReader.TryRead(typeof(float), keys[i][..colon], out var time) || (i > 0 && (float)time! < times[i - 1]))
            {
                errors.Add(element.PlaceOf("keys"), $"Keys are rising times with values, such as 0:1 2:0, not '{keys[i]}'");
                return null;
            }

            (times[i], values[i]) = ((float)time!, keys[i][(colon + 1)..]);
        }

        var ease = element["ease"] == null ? Ease.Linear : Read<Ease>(element, "ease");
        return keys.Length == 0 ? null : new FileTrack(element["on"] ?? "", Require(element, "field"), times, values, ease, element.Place);
    }

    private void CheckNames(Element element, params string[] allowed)
    {
        // Returns before the attributes are looked at, as an unknown element has no entry in the
        // table.
        if (!allowed.Contains(element.Name))
        {
            errors.AddUnknown(element.Place, "An animation has no element", element.Name, allowed);
            return;
        }

        foreach (var attribute in element.Attributes)
        {
            if (!attributes[element.Name].Contains(attribute.Name))
                errors.AddUnknown(attribute.Place, $"{element.Name} has no attribute", attribute.Name, attributes[element.Name]);
        }
    }

    private string Require(Element element, string attribute)
    {
        // An empty attribute counts as missing. Callers get an empty string and go on.
        if (element[attribute] is { Length: > 0 } value)
            return value;
        errors.Add(element.Place, $"{element.Name} needs '{attribute}'");
        return "";
    }

    private T Read<T>(Element element, string attribute) where T : struct
    {
        if (ValueReader.TryRead(typeof(T), Require(element, attribute), out var value))
            return (T)value!;
        // Require has reported a missing or empty attribute, so only text that can't be read is
        // reported here. Either way the caller gets the type's default, such as 0 or false.
        if (element[attribute] is { Length: > 0 } text)
            errors.Add(element.PlaceOf(attribute), $"{attribute} takes {ValueReader.Describe(typeof(T))}, not '{text}'");
        return default;
    }
}
