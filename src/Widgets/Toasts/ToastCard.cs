namespace Solvane.Widgets;

/// <summary>
/// The look that all toasts share: a card below the top of the HUD, or a line along the lower edge while a window is open.
/// </summary>
public sealed class ToastCard : Component
{
    [Wired] private ToastFace card = null!;
    [Wired] private ToastFace line = null!;

    private ToastSpec? spec;

    public void Show(ToastSpec shown)
    {
        spec = shown;
        Refresh();
    }

    /// <summary>Chooses the look that hides nothing of what is open.</summary>
    public void Refresh()
    {
        bool isOverWindow = ActivityManager.HasActivity();
        card.Object.SetActive(!isOverWindow);
        line.Object.SetActive(isOverWindow);
        if (spec != null)
            (isOverWindow ? line : card).Show(spec);
    }
}
