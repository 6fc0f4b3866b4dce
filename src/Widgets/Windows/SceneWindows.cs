namespace Solvane.Widgets;

/// <summary>
/// The windows of a scene. Each is made from the template with the name of its class when it is first asked for, and kept as long as
/// the scene: the scene opens at once, however many windows there are.
/// </summary>
public sealed class SceneWindows(Component home)
{
    private readonly Dictionary<string, SceneObject> made = [];

    /// <summary>The names of those that are shown.</summary>
    public IEnumerable<string> Open =>
        made.Where(window => window.Value is { IsDestroyed: false, ActiveInHierarchy: true }).Select(window => window.Key);

    /// <summary>Whether a window of that kind is shown.</summary>
    public bool IsOpen<T>()
        where T : class => made.Values.Any(window => window is { IsDestroyed: false, ActiveInHierarchy: true } && window.Get<T>() != null);

    /// <summary>Null when there is no template of that name.</summary>
    public T? Get<T>()
        where T : Component => Get(typeof(T).Name)?.Get<T>();

    /// <inheritdoc cref="Get{T}"/>
    public SceneObject? Get(string name)
    {
        if (made.TryGetValue(name, out SceneObject? known) && !known.IsDestroyed)
            return known;
        if (!Templates.Exists(name) || Templates.Find(name) is not { } template)
            return null;
        // A window that its template forgot to hide would be enabled before anyone has filled it.
        template.SetActive(false);
        return made[name] = SceneObject.Clone(template, home.Transform);
    }

    /// <summary>The window if it was made already. For those who only want to close or refresh it.</summary>
    public T? Known<T>()
        where T : Component => made.GetValueOrDefault(typeof(T).Name) is { IsDestroyed: false } known ? known.Get<T>() : null;

    /// <summary>Lets go of all windows, so that they are made from their templates anew.</summary>
    public void Forget()
    {
        foreach (SceneObject window in made.Values)
            SceneObject.Destroy(window);
        made.Clear();
    }
}
