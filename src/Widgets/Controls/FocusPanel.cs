namespace Solvane.Widgets;

/// <summary>Brings a panel before its neighbours when it is touched.</summary>
public sealed class FocusPanel : Component, IPointerDown
{
    /// <summary>The object itself, if there is no other.</summary>
    [Wired] private UIRect? panel;

    public void OnPointerDown(PointerEvent e) => (panel ?? Transform).SetLast();
}
