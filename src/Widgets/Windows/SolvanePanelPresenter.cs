namespace Solvane.Widgets;

/// <summary>Opens the game's panels on their layers, with the blurred scene behind them.</summary>
public sealed class SolvanePanelPresenter(Panel panel) : CorePanelPresenter(panel)
{
    /// <summary>Larger than any screen, wherever the panel's own corners are.</summary>
    private const float VeilSize = 10_000;

    private Image? veil;

    private static PanelBackgroundBlur? Backdrop => UIController.GetUIController()?.panelBackgroundBlur;

    /// <summary>What comes later is answered first, so it must not lie under a critical message.</summary>
    private bool IsOverCritical => IsPopup()
        && ActivityManager.GetActivityManager().GetActivity()?.GetStack().PeekPrevious()?.Panel is Panel { IsDestroyed: false } below
        && below != Panel
        && below.Transform.Parent is { } layer && layer == CoreCanvasScene.Current?.GetLayerTransform(SceneCanvasGroupLayer.Critical);

    public override void Open(bool animate)
    {
        if (Panel is IBlurBackgroundPanel { DisableBlur: false } wish)
            Backdrop?.Enable(Panel, wish.DarkBlur, animate);
        else if (!IsPopup())
            // A window or message before it has left the scene covered.
            Backdrop?.Disable();
        base.Open(animate);
        // A popup leaves the window below in sight, but not within reach.
        if (IsPopup() && Panel.BlockInput && Panel is not IBackgroundPanelWindow { SpawnBackgroundPanelAsPopup: true })
            Veil();
        else
            veil?.Object.SetActive(false);
    }

    /// <summary>The backdrop stays while other panels are open.</summary>
    public override void Close(bool animate)
    {
        if (!ActivityManager.HasActivity())
        {
            if (animate)
                Backdrop?.Disable();
            else
                Backdrop?.DisableNoAnimate();
        }

        base.Close(animate);
    }

    protected override void SetSiblingIndex()
    {
        if (Panel is Window window)
            MoveToLayer(window);
        else if (UIController.GetUIController()?.mainHudPanel is { enabledUIGroup: { } shown, disabledUIGroup: { } hidden }
            && Panel.Transform.Parent == hidden.Transform)
            EngineUtils.Reparent(Panel.Object, shown);
        if (IsOverCritical)
            EngineUtils.Reparent(Panel.Object, CoreCanvasScene.Current!.GetLayerTransform(SceneCanvasGroupLayer.Critical).Object);
        base.SetSiblingIndex();
    }

    protected override CoreBackgroundPanel? CreateBackgroundPanel() => GlobalWindowFactory.CreateBackgroundPanel(Panel);

    protected override void CancelAnimationsInProgress() => Tween.KillTarget(Panel.Transform);

    private void Veil()
    {
        if (veil.IsGone())
        {
            SceneObject made = new("veil", Panel.Transform.Parent);
            veil = made.Add<Image>();
            veil.Colour = Colour.Clear;
            veil.UIRect!.SizeDelta = new Vector2(VeilSize);
            Panel.WhileEnabled(() => { }, () => made.SetActive(false));
            Panel.WhenDestroyed(() => SceneObject.Destroy(made));
        }

        veil.Transform.SetParent(Panel.Transform.Parent, keepWorld: false);
        veil.Transform.SetFirst();
        veil.Transform.SiblingIndex = Panel.Transform.SiblingIndex - 1;
        veil.Object.SetActive(true);
    }

    private static void MoveToLayer(Window window)
    {
        if (CoreCanvasScene.Current?.GetLayerTransform(window.GetPreferredLayer()) is { } layer)
            EngineUtils.Reparent(window.Object, layer.Object);
    }
}

/// <inheritdoc cref="IPanelPresenterProvider"/>
public sealed class SolvanePanelPresenterProvider : IPanelPresenterProvider
{
    /// <summary>Makes the window stack open this game's windows. Called once, before the first one.</summary>
    public static void Install()
    {
        ActivityManager windows = ActivityManager.GetActivityManager();
        windows.ActivityPresenter = new EngineActivityPresenter(new SolvanePanelPresenterProvider());
        windows.PreventDuplicateWindows = true;
        windows.PreventWindowToWindowAnimation = true;
        windows.BackRestoresWindows = true;
        windows.ClearRemovesPanels = true;
    }

    public IPanelPresenter Create(IPanel panel) => new SolvanePanelPresenter((Panel)panel);
}
