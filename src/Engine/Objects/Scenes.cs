namespace Solvane.Engine;

/// <summary>The scenes of the program, one at a time.</summary>
public static class Scenes
{
    private static readonly Dictionary<string, Action> made = [];
    private static SceneChange? requested;

    /// <summary>Raised when a scene is built and its objects are enabled.</summary>
    public static event Action<Scene>? Loaded;

    /// <summary>How many scenes are listed.</summary>
    public static int Count => SceneFiles.Names.Count;

    public static Scene Active { get; private set; } = new("", -1);

    /// <summary>Holds what outlives the scenes.</summary>
    internal static Scene Kept { get; private set; } = new("", -1);

    internal static Scene[] All => [Kept, Active];

    /// <summary>Changes the scene at the end of this frame.</summary>
    public static void Load(string name) => LoadAsync(name);

    public static void Load(int index) => LoadAsync(index);

    /// <summary>Done when the new scene stands, or when there is none of that name.</summary>
    public static IOperation LoadAsync(string name)
    {
        var change = new SceneChange(name);
        if (!made.ContainsKey(name) && !SceneFiles.Has(name))
        {
            ProgramLog.Error($"There is no scene '{name}'.");
            change.IsDone = true;
            return change;
        }

        requested?.IsDone = true;
        return requested = change;
    }

    public static IOperation LoadAsync(int index) =>
        LoadAsync(index >= 0 && index < Count ? SceneFiles.Names[index] : $"number {index}");

    /// <summary>A scene that code builds instead of a file.</summary>
    internal static void Define(string name, Action build) => made[name] = build;

    /// <summary>The old scene ends whole before the new one is built.</summary>
    internal static void RunChange()
    {
        if (requested is not { } change)
            return;
        requested = null;
        Active.End();
        var scene = Active = new Scene(change.Name, IndexOf(change.Name));
        Lifecycle.Hold();
        try
        {
            if (made.TryGetValue(change.Name, out var build))
                build();
            else
                SceneFiles.Build(scene);
        }
        catch (Exception e)
        {
            ProgramLog.Error(e, $"Scene '{change.Name}'");
        }
        finally
        {
            Lifecycle.Release();
        }

        change.IsDone = true;
        foreach (var handler in Delegate.EnumerateInvocationList(Loaded))
        {
            try
            {
                handler(scene);
            }
            catch (Exception e)
            {
                ProgramLog.Error(e, $"Scene '{change.Name}' loaded");
            }
        }
    }

    internal static void Reset()
    {
        Active.End();
        Kept.End();
        requested = null;
        made.Clear();
        Loaded = null;
        (Active, Kept) = (new Scene("", -1), new Scene("", -1));
    }

    private static int IndexOf(string name)
    {
        for (var i = 0; i < Count; i++)
        {
            if (SceneFiles.Names[i] == name)
                return i;
        }

        return -1;
    }

    private sealed class SceneChange(string name) : IOperation
    {
        public string Name { get; } = name;

        public bool IsDone { get; set; }

        public float Progress => IsDone ? 1 : 0;
    }
}
