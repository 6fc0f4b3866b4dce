namespace Solvane.ClientCore.UI;

/// <summary>A panel with a wish for what is behind it.</summary>
public interface IBlurBackgroundPanel
{
    /// <summary>Behind it is darker than behind others.</summary>
    bool DarkBlur { get; }

    /// <summary>Whether the panel is shown without a backdrop.</summary>
    bool DisableBlur { get; }
}

public interface IResizablePanel
{
    void OnShowResizeForPlatform();
}

public interface IBackgroundPanelWindow
{
    /// <summary>As a popup it gets a background of its own.</summary>
    bool SpawnBackgroundPanelAsPopup { get; }
}
