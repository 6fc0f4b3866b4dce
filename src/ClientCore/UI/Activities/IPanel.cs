namespace Solvane.ClientCore.UI;

/// <summary>What the window stack opens, closes and asks.</summary>
public interface IPanel
{
    /// <summary>Keeps touches from what lies under it.</summary>
    bool BlockInput { get; }

    /// <summary>Whether it is destroyed, or about to be.</summary>
    bool IsDestroying { get; }

    /// <summary>The back key and taps beside it leave it open.</summary>
    bool PreventManualClose { get; }

    /// <summary>Going back from it to another panel happens at once.</summary>
    bool PreventBackAnimation { get; }

    void Open(bool animate);

    void Close(bool animate);

    /// <summary>Called when the panel is on top again.</summary>
    void OnPanelRefresh();

    void OnPanelActivityAdd();

    void OnPanelActivityRemove();

    void SetPresenter(IPanelPresenter? presenter);

    IPanelPresenter? GetPresenter();
}
