namespace Solvane.ClientCore.UI;

/// <summary>Puts contents into frames, each into its own.</summary>
public class CoreWindowFactory : SceneObjectFactory
{
    private readonly GameWindowPool windowPool = new();

    /// <param name="content">Gets the frame that it was first shown in.</param>
    /// <param name="windowTemplate">For a new frame.</param>
    /// <param name="preferredLayer">Where the frame stands; null leaves that to its template.</param>
    public T CreateWindow<T>(ContentPanel content, T windowTemplate, SceneCanvasGroupLayer? preferredLayer = null)
        where T : ContentWindow
    {
        ContentWindow frame = windowPool.CreateWindow(() => MakeFrame(windowTemplate), content);
        frame.SetPreferredLayer(preferredLayer ?? frame.GetPreferredLayer());
        frame.SetContentPanel(content);
        return (T)frame;
    }

    /// <summary>Puts a window onto its layer of the current scene.</summary>
    public static void PrepareWindow(Window window) => window.SetPreferredLayer(window.GetPreferredLayer());

    private static T MakeFrame<T>(T template)
        where T : ContentWindow
    {
        T frame = SceneObject.Clone(template);
        frame.Object.SetActive(false);
        return frame;
    }
}
