namespace Solvane.ClientCore.UI;

public enum PanelType
{
    /// <summary>Covers what lies under it.</summary>
    Window = 0,

    /// <summary>Stands over what lies under it.</summary>
    Popup = 1,
}

/// <summary>An entry of the window stack.</summary>
public sealed class PanelData(IPanel panel, PanelType type = PanelType.Window, bool darkenBackground = true)
{
    public IPanel Panel { get; } = panel;

    public PanelType Type { get; } = type;

    public bool DarkenBackground { get; } = darkenBackground;
}
