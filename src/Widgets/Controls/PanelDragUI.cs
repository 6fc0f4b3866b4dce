namespace Solvane.Widgets;

/// <summary>Lets a panel be dragged anywhere on the screen. What is touched comes before its neighbours.</summary>
public sealed class PanelDragUI : Component, IPointerDown, IDrag
{
    private Vector2 pointerOffset;

    public void OnPointerDown(PointerEvent e)
    {
        Transform.SetLast();
        pointerOffset = PlaceOf(e) - UIRect!.AnchoredPosition;
    }

    public void OnDrag(PointerEvent e) => UIRect!.AnchoredPosition = PlaceOf(e) - pointerOffset;

    /// <summary>On the canvas. A pointer outside of the window counts as at its edge.</summary>
    private Vector2 PlaceOf(PointerEvent e) =>
        Object.GetInParents<Canvas>()!.FromViewport(Vector2.Clamp(e.Position / Application.ScreenSize, Vector2.Zero, Vector2.One));
}
