namespace Solvane.ClientCore.UI;

/// <summary>Swallows what is shown before the game can show anything.</summary>
public sealed class SinkHoleActivityPresenter : IActivityPresenter
{
    public bool Show(PanelData entry, bool animate)
    {
        LogUtils.LogWarning("Show called, but sinkholed.");
        return true;
    }

    public bool Hide(PanelData entry, bool animate)
    {
        LogUtils.LogWarning("Hide called, but sinkholed.");
        return true;
    }

    public IPanelPresenter? CreatePresenter(IPanel panel) => null;
}
