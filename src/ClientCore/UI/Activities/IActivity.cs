namespace Solvane.ClientCore.UI;

/// <summary>Panels that belong together: a window, those opened from it, and the popups over them.</summary>
public interface IActivity
{
    /// <summary>Raised once, when its last panel is gone.</summary>
    event Action? ActivityEnded;

    /// <summary>Shows the top panel of a new activity.</summary>
    void Init();

    void Show(IPanel? panel, PanelType type, bool darkenBackground, bool doAnimation);

    /// <summary>Goes back to the first panel.</summary>
    void Home();

    /// <summary>Closes the top panel; false when there was none.</summary>
    bool Back(bool doAnimation);

    void Close(bool doAnimation);

    int Count();

    IPanel? GetCurrentPanel();

    /// <summary>The entry of a panel that is in the stack.</summary>
    PanelData? GetPanelData(IPanel panel);

    PanelStack GetStack();
}
