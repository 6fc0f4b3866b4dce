namespace Solvane.ClientCore.UI;

/// <summary>What a frame shows: a feature's own controls.</summary>
public abstract class ContentPanel : Component
{
    private ContentWindow? window;
    private IContentLoader? contentLoader;

    /// <summary>Told once, after the content is shown next; the sender is the content.</summary>
    public EventSlot<EventArgs> ContentPanelShown { get; } = new();

    /// <summary>Whether it is shown in the wide frame instead of the usual one.</summary>
    public virtual bool IsWide => false;

    public ContentWindow? GetWindow() => window;

    public virtual void SetWindow(ContentWindow? newWindow) => window = newWindow;

    public virtual IContentLoader? GetContentLoader() => contentLoader;

    public void SetContentLoader(IContentLoader? loader) => contentLoader = loader;

    /// <summary>Whether it has inner pages, and is an <see cref="IMultiContentPanel"/>.</summary>
    public virtual bool HasState() => false;

    public virtual void OnPanelRefresh()
    {
    }

    public virtual void OnPanelActivityAdd()
    {
    }

    public virtual void OnPanelActivityRemove()
    {
    }

    public virtual void OnPanelContentLoading()
    {
    }

    public virtual void OnPanelContentLoaded()
    {
    }

    public virtual void OnPanelContentShown()
    {
        ContentPanelShown.Post(this, EventArgs.Empty);
        ContentPanelShown.Clear();
    }

    public virtual void OnPanelWindowActivate()
    {
    }

    public virtual void OnPanelWindowDeactivate()
    {
    }

    /// <summary>The window has begun to close.</summary>
    public virtual void DisableContentInteraction()
    {
    }
}

/// <summary>Content with inner pages.</summary>
public interface IMultiContentPanel
{
    bool HasBack();

    /// <summary>Goes back one page; false when there is none.</summary>
    bool Back();
}
