namespace Solvane.ClientCore.UI;

/// <summary>Brings the entries of the window stack onto the screen and takes them off.</summary>
public interface IActivityPresenter
{
    /// <summary>False when the panel cannot be shown.</summary>
    bool Show(PanelData entry, bool animate);

    bool Hide(PanelData entry, bool animate);

    IPanelPresenter? CreatePresenter(IPanel panel);
}

/// <summary>Gives each panel the presenter of this game.</summary>
public interface IPanelPresenterProvider
{
    IPanelPresenter Create(IPanel panel);
}
