namespace Solvane.Engine;

/// <summary>The scenes of the program, one at a time.</summary>
public static class Scenes
{
    /// <summary>Raised when a scene is built and its objects are enabled.</summary>
    public static event Action<Scene>? Loaded;

    /// <summary>How many scenes are listed.</summary>
    public static int Count => 0;

    public static Scene Active { get; private set; } = new("", -1);

    /// <summary>Changes the scene at the end of this frame.</summary>
    public static void Load(string name) => LoadAsync(name);

    public static void Load(int index) => LoadAsync(index);

    public static IOperation LoadAsync(string name)
    {
        Active = new Scene(name, -1);
        Loaded?.Invoke(Active);
        return new Routine(Enumerable.Empty<Wait>().GetEnumerator());
    }

    public static IOperation LoadAsync(int index) => LoadAsync("");
}
