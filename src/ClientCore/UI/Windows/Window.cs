namespace Solvane.ClientCore.UI;

/// <summary>A panel that stands on one of the scene's layers and keeps touches from what lies under it.</summary>
public abstract class Window : Panel
{
    [Wired] private SceneCanvasGroupLayer layer = SceneCanvasGroupLayer.Default;
    private bool preventManualClose;

    public override bool BlockInput => true;

    public override bool PreventManualClose => preventManualClose;

    public SceneCanvasGroupLayer GetPreferredLayer() => layer;

    /// <summary>Moves the window to a layer of the current scene.</summary>
    public void SetPreferredLayer(SceneCanvasGroupLayer newLayer)
    {
        layer = newLayer;
        CoreCanvasScene.Current?.Place(this);
    }

    public void SetPreventManualClose(bool value) => preventManualClose = value;

    public PanelAnimState GetAnimationState() => GetPresenter()?.GetAnimationState() ?? PanelAnimState.Idle;

    public ContentState GetContentState() => GetPresenter()?.GetContentState() ?? ContentState.Idle;

    public bool IsClosing() => GetAnimationState() == PanelAnimState.Closing;
}
