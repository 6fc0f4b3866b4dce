namespace Solvane.Engine;

/// <summary>A set of objects that come and go together.</summary>
public sealed class Scene
{
    private readonly List<SceneObject> roots = [];

    internal Scene(string name, int index) => (Name, Index) = (name, index);

    public string Name { get; }

    /// <summary>Its place in the list of scenes, -1 when it is not listed.</summary>
    public int Index { get; }

    public IReadOnlyList<SceneObject> Roots => roots;

    public T? Find<T>(bool inactive = false) where T : class =>
        roots.Select(r => r.GetInChildren<T>(inactive)).FirstOrDefault(c => c != null);

    public void FindAll<T>(List<T> into, bool inactive = false) where T : class
    {
        foreach (var root in roots)
            root.GetAll(into, inactive);
    }
}
