namespace Solvane.Engine;

/// <summary>A value between two ends, dragged or only shown.</summary>
public class Slider : Selectable, IPotentialDrag, IDrag
{
    [Wired("value")] private float current;
    [Wired("min")] private float min;
    [Wired("max")] private float max = 1;

    /// <summary>The least share that <see cref="Fill"/> shows of what is not empty, so that it can be seen.</summary>
    [Wired] private float leastFill;

    /// <summary>How far from the value's place the handle is held, as a share of the track.</summary>
    private float grip;

    public float Value
    {
        get => current;
        set => Set(value, tell: true);
    }

    public float Min
    {
        get => min;
        set
        {
            min = value;
            Value = current;
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            Value = current;
        }
    }

    [Wired] public bool WholeNumbers { get; set; }

    /// <summary>The part that shows the value by its width.</summary>
    [Wired] public UIRect? Fill { get; set; }

    [Wired] public UIRect? Handle { get; set; }

    [Wired("onChanged")] public Signal<float> Changed { get; } = new();

    private float Share => max > min ? Math.Clamp((current - min) / (max - min), 0, 1) : 0;

    /// <summary>Sets the value without raising <see cref="Changed"/>.</summary>
    public void SetSilently(float value) => Set(value, tell: false);

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (Place(e) is not { } place)
            return;
        // A press on the handle itself does not ask for another value yet.
        var isHeld = Handle != null && PointerPlace.Find(Handle, e.Position) is { } point && Handle.Rect.Contains(point);
        grip = isHeld ? place - Share : 0;
        if (!isHeld)
            Follow(place);
    }

    public virtual void OnPotentialDrag(PointerEvent e) => e.DragsAtOnce = true;

    public virtual void OnDrag(PointerEvent e)
    {
        if (Place(e) is { } place)
            Follow(place);
    }

    protected override void HandleCreated()
    {
        base.HandleCreated();
        current = Fit(current);
        ShowValue();
    }

    private void Set(float value, bool tell)
    {
        if (float.IsNaN(value))
            return;
        value = Fit(value);
        var isNew = value != current;
        current = value;
        // Also for an equal value: the ends may have moved.
        ShowValue();
        if (isNew && tell)
            Changed.Raise(value);
    }

    private float Fit(float value)
    {
        value = Math.Clamp(value, min, Math.Max(min, max));
        return WholeNumbers ? MathF.Round(value, MidpointRounding.AwayFromZero) : value;
    }

    private void ShowValue()
    {
        if (Fill != null)
            (Fill.AnchorLow, Fill.AnchorHigh) =
                (Fill.AnchorLow with { X = 0 }, Fill.AnchorHigh with { X = Share > 0 ? Math.Max(Share, leastFill) : 0 });
        if (Handle != null)
            (Handle.AnchorLow, Handle.AnchorHigh) = (Handle.AnchorLow with { X = Share }, Handle.AnchorHigh with { X = Share });
    }

    private void Follow(float place) => Value = min + ((max - min) * Math.Clamp(place - grip, 0, 1));

    /// <summary>The pointer's place along the track, from 0 to 1; null when the slider does not react.</summary>
    private float? Place(PointerEvent e) => e.Button == PointerButton.Left && IsInteractable && (Handle ?? Fill)?.Parent is UIRect track
        ? PointerPlace.Along(track, Axis.Horizontal, e.Position)
        : null;
}
