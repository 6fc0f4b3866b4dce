/*
 * Takes a window's content from assignment to display. SetContentPanel links it, then
 * ShowContentPanel puts it into the frame and either enables it at once or, when its loader has
 * work to do, keeps it off behind a loading panel. The load starts there or, if delayed, in
 * LoadContentPanel, and OnContentLoadComplete enables the content at its end. Between these steps
 * cachedContentLoader holds the loader in use, until a new show or the frame's deactivation resets
 * it.
 */
namespace Solvane.ClientCore.UI;

/// <summary>How the content comes into the frame, is loaded and shown.</summary>
public partial class ContentWindow
{
    private IContentLoader? cachedContentLoader;
    private SceneObject? loadingContentPanel;

    public void SetContentPanel(ContentPanel? newPanel)
    {
        // Outgoing content is switched off, unlinked and moved out of the frame. Setting the same
        // content again skips this.
        if (contentPanel != newPanel && !contentPanel.IsGone())
        {
            contentPanel.Object.SetActive(false);
            contentPanel.SetWindow(null);
            contentPanel.Transform.SetParent(CoreCanvasScene.Current?.GetCanvas()?.Transform);
        }

        DestroyLoadingPanel();
        contentPanel = newPanel;
        newPanel?.SetWindow(this);
    }

    /// <summary>Puts the content into the frame.</summary>
    /// <returns>False when the content still has to be enabled with <see cref="LoadContentPanel"/>.</returns>
    internal bool ShowContentPanel(bool delayContentLoad)
    {
        if (contentPanel is not { } content)
            return true;
        contentCanvasGroup?.BlocksTouches = true;
        PutInside(content.Transform);
        // A reset loader no longer calls back, so a load left from an earlier show cannot enable
        // content in this one.
        cachedContentLoader?.ResetLoader();
        cachedContentLoader = null;

        if (content.GetContentLoader() is { } loader && loader.RequiresLoading())
        {
            cachedContentLoader = loader;
            DestroyLoadingPanel();
            loadingContentPanel = loader.InstantiateLoadingPanel(content);
            if (loadingContentPanel != null)
                PutInside(loadingContentPanel.Transform);
            // Must come before Load: a loader that answers at once enables the content, and
            // switching it off afterwards would hide it again.
            content.Object.SetActive(false);
            content.OnPanelContentLoading();
            if (!delayContentLoad)
                Load(loader);
        }
        else
        {
            EnableContentPanel(content);
        }

        RefreshHeaderButton(false);
        return !delayContentLoad;
    }

    /// <summary>The frame is open, so its content may come.</summary>
    internal void LoadContentPanel()
    {
        if (contentPanel is not { } content)
            return;
        if (cachedContentLoader is { } loader)
            Load(loader);
        else
            EnableContentPanel(content);
    }

    internal void DisableContentInteraction()
    {
        // Lasts until the next ShowContentPanel, which lets the content take touches again.
        contentCanvasGroup?.BlocksTouches = false;
        contentPanel?.DisableContentInteraction();
    }

    internal void HandleActivated() => contentPanel?.OnPanelWindowActivate();

    internal void HandleDeactivating() => contentPanel?.OnPanelWindowDeactivate();

    internal void HandleDeactivated()
    {
        cachedContentLoader?.ResetLoader();
        cachedContentLoader = null;
        DestroyLoadingPanel();
        if (contentPanel != null)
            GetPresenter()?.SetContentState(ContentState.Hidden);
    }

    private void Load(IContentLoader loader)
    {
        GetPresenter()?.SetContentState(ContentState.Loading);
        loader.Load(this, OnContentLoadComplete);
    }

    private void OnContentLoadComplete(object? source)
    {
        DestroyLoadingPanel();
        // The frame or its content may have gone during the load. The loading panel is removed in
        // either case.
        if (IsDestroyed || contentPanel is not { } content)
            return;
        content.OnPanelContentLoaded();
        EnableContentPanel(content);
    }

    private void EnableContentPanel(ContentPanel content)
    {
        // Comes before activation, so content that was loading can prepare itself while still
        // invisible.
        content.OnPanelContentShown();
        content.Object.SetActive(true);
        GetPresenter()?.SetContentState(ContentState.Ready);
    }

    private void PutInside(Transform inner)
    {
        inner.SetParent(contentTransform);
        // Only the depth is flattened; X and Y stay as they are after the move.
        inner.LocalPosition = inner.LocalPosition with { Z = 0 };
    }

    private void DestroyLoadingPanel()
    {
        SceneObject.Destroy(loadingContentPanel);
        loadingContentPanel = null;
    }
}
