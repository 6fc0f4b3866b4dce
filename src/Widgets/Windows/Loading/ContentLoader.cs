namespace Solvane.Widgets;

/// <summary>The base of what fetches something for a window: shows the usual sign meanwhile, and tells once that it is done.</summary>
public abstract class ContentLoader : IContentLoader
{
    private LoadCompleteEvent? completeEvent;
    private object? source;

    /// <summary>Whether the window still waits.</summary>
    protected bool IsAwaited => completeEvent != null;

    public abstract bool RequiresLoading();

    public void Load(object source, LoadCompleteEvent onComplete)
    {
        (this.source, completeEvent) = (source, onComplete);
        Begin();
    }

    public SceneObject? InstantiateLoadingPanel(ContentPanel contentPanel) =>
        GlobalWindowFactory.Instance is { } factory ? SceneObject.Clone(factory.ContentLoadingPanelTemplate) : null;

    public virtual void ResetLoader() => completeEvent = null;

    /// <summary>Ends in <see cref="Complete"/>, also after a failure.</summary>
    protected abstract void Begin();

    /// <summary>Shows the content. Does nothing once the window has closed.</summary>
    protected void Complete()
    {
        LoadCompleteEvent? complete = completeEvent;
        completeEvent = null;
        complete?.Invoke(source);
    }
}
