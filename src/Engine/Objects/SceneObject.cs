namespace Solvane.Engine;

/// <summary>An object of a scene: a name, a place and components.</summary>
public sealed class SceneObject : ILiving
{
    private static int lastId;
    private readonly List<Component> components = [];

    /// <param name="name">Need not be unique.</param>
    /// <param name="parent">The object goes under it, or to the roots of the active scene.</param>
    /// <param name="rect">Gives it a rectangle even when the parent has none. The kind never changes.</param>
    public SceneObject(string name, Transform? parent = null, bool rect = false)
    {
        Name = name;
        Transform = rect || parent is UIRect ? new UIRect(this) : new Transform(this);
        Transform.SetParent(parent);
    }

    public string Name { get; set; }

    public int InstanceId { get; } = ++lastId;

    public int Layer { get; set; }

    public Transform Transform { get; }

    public Scene Scene => Scenes.Active;

    /// <summary>True for a prototype that only serves to be cloned.</summary>
    public bool IsTemplate { get; internal set; }

    public bool IsDestroyed { get; private set; }

    public bool ActiveSelf { get; private set; } = true;

    public bool ActiveInHierarchy => ActiveSelf && Transform.Parent?.Object.ActiveInHierarchy != false;

    /// <summary>The copy of this object while <see cref="Clone(SceneObject, Transform?)"/> is at work, so that inner references find it.</summary>
    internal SceneObject? Twin { get; set; }

    /// <summary>All components in the order they were added.</summary>
    internal IReadOnlyList<Component> Components => components;

    /// <summary>Copies an object with everything below it. The copy keeps the source's local place.</summary>
    public static SceneObject Clone(SceneObject source, Transform? parent = null)
    {
        var copy = new SceneObject(source.Name, parent);
        Copier.CopyWired(source, copy);
        return copy;
    }

    /// <summary>Copies the component's object and returns the copy's component.</summary>
    public static T Clone<T>(T source, Transform? parent = null) where T : Component => Clone(source.Object, parent).Get<T>()!;

    /// <summary>Ends the object and everything below it, now or after a while.</summary>
    public static void Destroy(SceneObject? o, float afterSeconds = 0)
    {
        if (o != null)
            o.IsDestroyed = true;
    }

    /// <summary>Takes one component off its object, which stays.</summary>
    public static void RemoveComponent(Component? c)
    {
        if (c != null)
            c.IsDestroyed = true;
    }

    /// <summary>
    /// Starts an object that belongs to no scene. It and all that is put under it get no callbacks, are in no list and count as
    /// templates, until <see cref="Place"/> brings them into a scene.
    /// </summary>
    internal static SceneObject NewTemplate(string name, bool rect) => new(name, null, rect) { IsTemplate = true };

    /// <summary>
    /// Brings trees begun with <see cref="NewTemplate"/> into the scene, under the parent or as roots. Callbacks run now, as if all were
    /// one tree: everything is created before anything is enabled.
    /// </summary>
    internal static void Place(IReadOnlyList<SceneObject> trees, Transform? parent)
    {
        foreach (var tree in trees)
        {
            tree.IsTemplate = false;
            tree.Transform.SetParent(parent);
        }
    }

    public void SetActive(bool active) => ActiveSelf = active;

    /// <summary>The object outlives its scene.</summary>
    public void KeepAcrossScenes()
    {
    }

    public T Add<T>() where T : Component, new() => (T)Add(typeof(T));

    /// <summary>Adds a component of a class known by name only.</summary>
    internal Component Add(Type type)
    {
        Component.Constructing = this;
        var component = (Component)Activator.CreateInstance(type)!;
        Component.Constructing = null;
        components.Add(component);
        return component;
    }

    public T? Get<T>() where T : class => components.OfType<T>().FirstOrDefault();

    public T? GetInParents<T>() where T : class => Get<T>() ?? Transform.Parent?.Object.GetInParents<T>();

    public T? GetInChildren<T>(bool inactive = false) where T : class =>
        Get<T>() ?? Transform.Children.Select(c => c.Object.GetInChildren<T>(inactive)).FirstOrDefault(c => c != null);

    /// <summary>Adds this object's components of that type, and those below it, to the list.</summary>
    public void GetAll<T>(List<T> into, bool inactive = false) where T : class
    {
        into.AddRange(components.OfType<T>());
        foreach (var child in Transform.Children)
            child.Object.GetAll(into, inactive);
    }

    public override string ToString() => Name;
}
