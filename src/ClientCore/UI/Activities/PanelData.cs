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
    private Action? showSubject;
    private ScrollPlaces? places;

    public IPanel Panel { get; } = panel;

    public PanelType Type { get; } = type;

    public bool DarkenBackground { get; } = darkenBackground;

    /// <summary>The panel has been opened for something else since, further up in the stack.</summary>
    internal bool IsReused { get; set; }

    /// <summary>Something comes to stand over it.</summary>
    internal void KeepSubject() => showSubject = (Panel as IReusedPanel)?.KeepSubject();

    /// <summary>Remembers how far the panel's lists are scrolled, before it is hidden.</summary>
    internal void KeepPlaces() => places = new ScrollPlaces(Panel);

    /// <summary>Shows it as the player has left it; false when it is gone.</summary>
    internal bool ShowAgain(IActivityPresenter presenter, bool animate)
    {
        // That may be gone by now, and the player must come back all the same.
        if (IsReused && showSubject != null)
            Guarded.Run(showSubject);
        IsReused = false;
        if (!presenter.Show(this, animate))
            return false;
        places?.Return();
        places = null;
        return true;
    }
}
