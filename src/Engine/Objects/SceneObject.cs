using System.Reflection;
using System.Runtime.ExceptionServices;

namespace Solvane.Engine;

/// <summary>An object of a scene: a name, a place and components.</summary>
public sealed class SceneObject : ILiving
{
    private bool isTemplate;

    /// <param name="name">Need not be unique.</param>
    /// <param name="parent">The object goes under it, or to the roots of the active scene.</param>
    /// <param name="rect">Gives it a rectangle even when the parent has none. The kind never changes.</param>
    public SceneObject(string name, Transform? parent = null, bool rect = false) : this(name, rect || parent is UIRect)
    {
        Transform.Place(parent);
        Lifecycle.Settle(this);
    }

    private SceneObject(string name, bool rect)
    {
        Name = name;
        Transform = rect ? new UIRect(this) : new Transform(this);
    }

    public string Name { get; set; }

    public int Layer { get; set; }

    public Transform Transform { get; }

    public Scene Scene => Transform.Parent?.Object.Scene ?? OwnScene ?? Scene.Nowhere;

    /// <summary>True for a prototype that only serves to be cloned.</summary>
    public bool IsTemplate => Transform.Parent?.Object.IsTemplate ?? isTemplate;

    public bool IsDestroyed { get; private set; }

    /// <summary>What was made to stand in its place for the same thing. Clicks that were meant for this one count for it.</summary>
    public SceneObject? Heir { get; set; }

    public bool ActiveSelf { get; private set; } = true;

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>The names from the root down to this object.</summary>
    public string Path => Transform.Parent == null ? Name : $"{Transform.Parent.Object.Path}/{Name}";

    /// <summary>All components in the order they were added.</summary>
    internal List<Component> Components { get; } = [];

    /// <summary>The scene that has this object among its roots.</summary>
    internal Scene? OwnScene { get; set; }

    /// <summary>
    /// The copy of this object while <see cref="Clone(SceneObject, Transform?)"/> is at work, so that inner references find it.
    /// </summary>
    internal SceneObject? Twin { get; set; }

    /// <summary>Copies an object with everything below it. The copy keeps the source's local place.</summary>
    public static SceneObject Clone(SceneObject source, Transform? parent = null)
    {
        var (copy, _) = ObjectCopy.Make(source, parent is UIRect);
        copy.Transform.Place(parent);
        Lifecycle.Settle(copy);
        return copy;
    }

    /// <summary>Copies the component's object and returns the copy's component.</summary>
    public static T Clone<T>(T source, Transform? parent = null) where T : Component
    {
        var (copy, twin) = ObjectCopy.Make(source.Object, parent is UIRect, source);
        copy.Transform.Place(parent);
        Lifecycle.Settle(copy);
        return (T)twin!;
    }

    /// <summary>Ends the object and everything below it, now or after a while.</summary>
    public static void Destroy(SceneObject? o, float afterSeconds = 0)
    {
        if (o != null)
            Farewell.Destroy(o, afterSeconds);
    }

    /// <summary>Takes one component off its object, which stays.</summary>
    public static void RemoveComponent(Component? c)
    {
        if (c != null)
            Farewell.Destroy(c);
    }

    public void SetActive(bool active)
    {
        if (ActiveSelf == active || IsDestroyed)
            return;
        ActiveSelf = active;
        Transform.SiblingsChanged();
        Lifecycle.Settle(this);
    }

    /// <summary>The object outlives its scene, with the whole tree that it stands in.</summary>
    public void KeepAcrossScenes()
    {
        var root = Transform;
        while (root.Parent != null)
            root = root.Parent;
        if (root.Object is not { IsDestroyed: false, OwnScene: { } scene } o)
            return;
        scene.Remove(o);
        Scenes.Kept.Add(o);
    }

    public T Add<T>() where T : Component, new() => (T)Add(typeof(T));

    /// <summary>The first component of that class or interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in Components)
        {
            if (component is T match && IsFound(component))
                return match;
        }

        return null;
    }

    /// <summary>The nearest one, on this object or above.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var t = Transform; t != null; t = t.Parent)
        {
            if (t.Object.Get<T>() is { } match)
                return match;
        }

        return null;
    }

    /// <summary>The first one in document order, on this object or below.</summary>
    /// <param name="inactive">Looks at inactive objects too.</param>
    public T? GetInChildren<T>(bool inactive = false) where T : class => Find<T>(inactive, IsDestroyed);

    /// <summary>Adds this object's components of that type, and those below it, to the list.</summary>
    /// <param name="into">The list.</param>
    /// <param name="inactive">Looks at inactive objects too.</param>
    public void GetAll<T>(List<T> into, bool inactive = false) where T : class => FindAll(into, inactive, IsDestroyed);

    public override string ToString() => Name;

    /// <summary>
    /// Starts an object that belongs to no scene. It and all that is put under it get no callbacks, are in no list and count as
    /// templates, until <see cref="Place"/> brings them into a scene.
    /// </summary>
    internal static SceneObject NewTemplate(string name, bool rect) => new(name, rect) { isTemplate = true };

    /// <summary>
    /// Brings trees begun with <see cref="NewTemplate"/> into the scene, under the parent or as roots. Callbacks run now, as if all were
    /// one tree: everything is created before anything is enabled.
    /// </summary>
    internal static void Place(IReadOnlyList<SceneObject> trees, Transform? parent)
    {
        Lifecycle.Hold();
        foreach (var tree in trees)
        {
            tree.isTemplate = false;
            tree.Transform.Place(parent);
            Lifecycle.Settle(tree);
        }

        Lifecycle.Release();
    }

    /// <summary>An object that joins the tree and gets its callbacks later.</summary>
    internal static SceneObject NewCopy(SceneObject source, bool rect) =>
        new(source.Name, rect) { Layer = source.Layer, ActiveSelf = source.ActiveSelf };

    /// <summary>Adds a component of a class known by name only.</summary>
    internal Component Add(Type type)
    {
        Component component;
        Component.Constructing = this;
        try
        {
            component = (Component)Activator.CreateInstance(type, nonPublic: true)!;
        }
        catch (TargetInvocationException e) when (e.InnerException != null)
        {
            ExceptionDispatchInfo.Throw(e.InnerException);
            throw;
        }
        finally
        {
            Component.Constructing = null;
        }

        Components.Add(component);
        if (ActiveInHierarchy && !IsDestroyed)
            Lifecycle.Settle(component);
        return component;
    }

    /// <summary>Adds the components of all objects that became active or inactive.</summary>
    internal void RefreshActive(List<Component> changed)
    {
        var active = ActiveSelf && (Transform.Parent?.Object.ActiveInHierarchy ?? !isTemplate);
        if (active == ActiveInHierarchy || IsDestroyed)
            return;
        ActiveInHierarchy = active;
        changed.AddRange(Components);
        foreach (var child in Transform.Children)
            child.Object.RefreshActive(changed);
    }

    /// <summary>Adds the components of this object and all below it, parent first.</summary>
    internal void CollectAll(List<Component> into)
    {
        into.AddRange(Components);
        foreach (var child in Transform.Children)
            child.Object.CollectAll(into);
    }

    internal void MarkDestroyed(List<Component> ended)
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        ended.AddRange(Components);
        foreach (var child in Transform.Children)
            child.Object.MarkDestroyed(ended);
    }

    /// <summary>After the farewell: the object leaves the tree and lets go of its components.</summary>
    internal void Dissolve()
    {
        Transform.Leave();
        Empty(this);

        static void Empty(SceneObject o)
        {
            o.Components.Clear();
            foreach (var child in o.Transform.Children)
                Empty(child.Object);
        }
    }

    // What is destroyed is not found, but it still finds its own components until its farewell is over.
    private bool IsFound(Component component) => IsDestroyed || !component.Life.IsRemoved;

    private bool IsSearched(bool inactive, bool destroyed) => (inactive || ActiveInHierarchy) && (destroyed || !IsDestroyed);

    private T? Find<T>(bool inactive, bool destroyed) where T : class
    {
        if (!IsSearched(inactive, destroyed))
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in Transform.Children)
        {
            if (child.Object.Find<T>(inactive, destroyed) is { } match)
                return match;
        }

        return null;
    }

    private void FindAll<T>(List<T> into, bool inactive, bool destroyed) where T : class
    {
        if (!IsSearched(inactive, destroyed))
            return;
        foreach (var component in Components)
        {
            if (component is T match && IsFound(component))
                into.Add(match);
        }

        foreach (var child in Transform.Children)
            child.Object.FindAll(into, inactive, destroyed);
    }
}
