namespace Solvane.Engine;

/// <summary>A set of objects that come and go together.</summary>
public sealed class Scene
{
    private const int MostRounds = 10;

    /// <summary>The scene of templates.</summary>
    internal static readonly Scene Nowhere = new("", -1);

    private readonly List<SceneObject> roots = [];

    internal Scene(string name, int index) => (Name, Index) = (name, index);

    public string Name { get; }

    /// <summary>Its place in the list of scenes, -1 when it is not listed.</summary>
    public int Index { get; }

    public IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>The first component of that class or interface in document order.</summary>
    public T? Find<T>(bool inactive = false) where T : class
    {
        foreach (var root in roots)
        {
            if (!root.IsDestroyed && root.GetInChildren<T>(inactive) is { } match)
                return match;
        }

        return null;
    }

    public void FindAll<T>(List<T> into, bool inactive = false) where T : class
    {
        foreach (var root in roots)
        {
            if (!root.IsDestroyed)
                root.GetAll(into, inactive);
        }
    }

    internal int IndexOf(SceneObject root) => roots.IndexOf(root);

    internal void Add(SceneObject root)
    {
        roots.Add(root);
        root.OwnScene = this;
    }

    internal void Remove(SceneObject root)
    {
        if (roots.Remove(root))
            root.OwnScene = null;
    }

    internal void Move(SceneObject root, int index)
    {
        if (roots.Remove(root))
            roots.Insert(Math.Clamp(index, 0, roots.Count), root);
    }

    /// <summary>Destroys everything, also what appears while things end.</summary>
    internal void End()
    {
        for (var round = 0; roots.Count > 0; round++)
        {
            if (round == MostRounds)
            {
                ProgramLog.Error($"Scene '{Name}' never ends: {roots[0].Path} comes back each time.");
                roots.Clear();
                return;
            }

            for (var i = 0; i < roots.Count; i++)
                SceneObject.Destroy(roots[i]);
            Farewell.Sweep();
        }
    }
}
