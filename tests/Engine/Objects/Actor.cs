namespace Solvane.Engine.Tests;

/// <summary>Writes its callbacks into a diary as "name callback" and can do something on each.</summary>
public sealed class Actor : Component
{
    public static List<string> Diary { get; } = [];

    /// <summary>What an actor of that name does on a callback, besides writing it down.</summary>
    public static Dictionary<string, Action<Actor>> Script { get; } = [];

    /// <summary>Frame calls fill the diary, so they are only kept when asked for.</summary>
    public static bool NotesFrames { get; set; }

    /// <summary>Starts the engine with an empty diary and script.</summary>
    public static HeadlessHost Stage()
    {
        var host = HeadlessHost.Start();
        Diary.Clear();
        Script.Clear();
        NotesFrames = false;
        return host;
    }

    public static Actor Enter(string name, Transform? parent = null) => new SceneObject(name, parent).Add<Actor>();

    /// <summary>A tree like "root(a b(c) -d)" as template files build it: nothing runs before it is whole. A minus hides.</summary>
    public static Actor Build(string tree, Transform? parent = null)
    {
        var stack = new Stack<SceneObject>();
        SceneObject? root = null, last = null;
        foreach (var word in tree.Replace("(", " ( ").Replace(")", " ) ").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == "(")
            {
                stack.Push(last!);
            }
            else if (word == ")")
            {
                stack.Pop();
            }
            else
            {
                last = SceneObject.NewTemplate(word.TrimStart('-'), rect: false);
                last.Add<Actor>();
                last.SetActive(!word.StartsWith('-'));
                if (stack.TryPeek(out var above))
                    last.Transform.Place(above.Transform);
                root ??= last;
            }
        }

        SceneObject.Place([root!], parent);
        return root!.Get<Actor>()!;
    }

    /// <summary>What was written since the last call, in one line.</summary>
    public static string Read()
    {
        var text = string.Join(", ", Diary);
        Diary.Clear();
        return text;
    }

    public static Actor Find(string name)
    {
        var all = new List<Actor>();
        Scenes.Active.FindAll(all, inactive: true);
        return all.First(a => a.Object.Name == name);
    }

    protected override void HandleCreated() => Note("created");

    protected override void HandleEnabled() => Note("enabled");

    protected override void HandleStarted() => Note("started");

    protected override void HandleDisabled() => Note("disabled");

    protected override void HandleDestroyed() => Note("destroyed");

    protected override void HandlePaused(bool paused) => Note(paused ? "asleep" : "awake");

    protected override void HandleFocus(bool focused) => Note(focused ? "focused" : "unfocused");

    protected override void HandleQuit() => Note("quit");

    protected override void HandleFrame() => Note("frame", NotesFrames);

    protected override void HandleLateFrame() => Note("late", NotesFrames);

    private void Note(string callback, bool isKept = true)
    {
        var line = $"{Object.Name} {callback}";
        if (isKept)
            Diary.Add(line);
        if (Script.TryGetValue(line, out var act))
            act(this);
    }
}
