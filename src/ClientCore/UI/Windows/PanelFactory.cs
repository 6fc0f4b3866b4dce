namespace Solvane.ClientCore.UI;

/// <summary>Makes one copy of each template, when it is first asked for, and keeps it as long as its scene.</summary>
public sealed class PanelFactory
{
    private readonly Dictionary<SceneObject, SceneObject> instances = [];

    /// <param name="template">Cloned once.</param>
    /// <param name="parent">Of a new copy; null puts it at the scene's root.</param>
    public SceneObject GetObject(SceneObject template, Transform? parent)
    {
        ArgumentNullException.ThrowIfNull(template);
        return Find(template) ?? (instances[template] = SceneObject.Clone(template, parent));
    }

    public bool HasInstance(SceneObject template) => Find(template) != null;

    /// <summary>Forgets the copy, which stays in the scene.</summary>
    public SceneObject? ReleaseObject(SceneObject template)
    {
        ArgumentNullException.ThrowIfNull(template);
        return instances.Remove(template, out SceneObject? released) ? released : null;
    }

    private SceneObject? Find(SceneObject template) => instances.GetValueOrDefault(template) is { IsDestroyed: false } copy ? copy : null;
}
