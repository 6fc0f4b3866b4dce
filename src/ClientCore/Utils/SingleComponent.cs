namespace Solvane.ClientCore.Utils;

/// <summary>
/// Holds the one component of its kind. The first one stays; a later one, as when its scene is loaded again, destroys itself.
/// </summary>
/// <example><code>
/// private static readonly SingleComponent&lt;Radio&gt; single = new();
/// protected override void HandleCreated()
/// {
///     if (!single.Take(this))
///         return;
///     ...
/// }
/// </code></example>
public sealed class SingleComponent<T>
    where T : Component
{
    private T? instance;

    /// <summary>Null before the first one is created and after it is destroyed.</summary>
    public T? Instance => instance.IsGone() ? null : instance;

    /// <summary>False when there is one already; then this one is destroyed and does nothing more.</summary>
    /// <param name="component">The one that has just been created.</param>
    /// <param name="keepAcrossScenes">It outlives its scene.</param>
    public bool Take(T component, bool keepAcrossScenes = false)
    {
        if (Instance is { } other && other != component)
        {
            SceneObject.Destroy(component.Object);
            return false;
        }

        instance = component;
        // One that is gone must not be kept, with all that it holds.
        component.WhenDestroyed(() => Leave(component));
        if (keepAcrossScenes)
            component.Object.KeepAcrossScenes();
        return true;
    }

    private void Leave(T component)
    {
        if (instance == component)
            instance = null;
    }
}
