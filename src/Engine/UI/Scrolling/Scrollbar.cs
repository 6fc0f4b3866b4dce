namespace Solvane.Engine;

/// <summary>Shows and moves the visible part of a scroll view.</summary>
public sealed class Scrollbar : Selectable, IPotentialDrag, IDrag
{
    private float current;
    private float size = 1;

    /// <summary>How far from the handle's start it is held, as a share of the bar.</summary>
    private float grip;

    [Wired] public Axis Direction { get; set; }

    [Wired] public UIRect? Handle { get; set; }

    /// <summary>From 0 (left, bottom) to 1.</summary>
    public float Value
    {
        get => current;
        set => Set(value, size, tell: true);
    }

    /// <summary>The handle's share of the bar.</summary>
    public float Size
    {
        get => size;
        set => Set(current, value, tell: false);
    }

    [Wired("onChanged")] public Signal<float> Changed { get; } = new();

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (Place(e) is not { } place)
            return;
        var start = current * (1 - size);
        // Outside the handle its middle jumps to the pointer.
        grip = place >= start && place <= start + size ? place - start : size / 2;
        Follow(place);
    }

    public void OnPotentialDrag(PointerEvent e) => e.DragsAtOnce = true;

    public void OnDrag(PointerEvent e)
    {
        if (Place(e) is { } place)
            Follow(place);
    }

    /// <summary>Shows another position and tells nobody.</summary>
    internal void Show(float value, float share) => Set(value, share, tell: false);

    protected override void HandleCreated()
    {
        base.HandleCreated();
        Set(current, size, tell: false);
    }

    private void Set(float value, float share, bool tell)
    {
        if (float.IsNaN(value) || float.IsNaN(share))
            return;
        (value, size) = (Math.Clamp(value, 0, 1), Math.Clamp(share, 0, 1));
        var isNew = value != current;
        current = value;
        ShowHandle();
        if (isNew && tell)
            Changed.Raise(value);
    }

    private void ShowHandle()
    {
        if (Handle == null)
            return;
        var start = current * (1 - size);
        Handle.AnchorLow = Handle.AnchorLow.With(Direction, start);
        Handle.AnchorHigh = Handle.AnchorHigh.With(Direction, start + size);
    }

    private void Follow(float place)
    {
        if (size < 1)
            Value = (place - grip) / (1 - size);
    }

    /// <summary>The pointer's place along the bar, from 0 to 1; null when the bar does not react.</summary>
    private float? Place(PointerEvent e) => e.Button == PointerButton.Left && IsInteractable && Handle?.Parent is UIRect track
        ? PointerPlace.Along(track, Direction, e.Position)
        : null;
}
