namespace Solvane.ClientCore.UI;

/// <summary>A place in a scene where panels are made from templates, once each.</summary>
public class SceneObjectFactory : Component
{
    private readonly PanelFactory panelFactory = new();

    /// <summary>Puts new copies at the scene's root instead of under this object.</summary>
    [Wired] public bool Global { get; set; }

    public SceneObject GetObject(SceneObject template) => panelFactory.GetObject(template, Transform);

    /// <param name="template">Cloned once.</param>
    /// <param name="disableNewCopies">A new copy waits inactive until it is shown.</param>
    public T GetObject<T>(T template, bool disableNewCopies)
        where T : Component
    {
        bool isNew = !panelFactory.HasInstance(template.Object);
        SceneObject copy = panelFactory.GetObject(template.Object, Global ? null : Transform);
        if (isNew && disableNewCopies)
            copy.SetActive(false);
        return copy.Get<T>()!;
    }

    public SceneObject? ReleaseObject(Component template) => panelFactory.ReleaseObject(template.Object);
}
