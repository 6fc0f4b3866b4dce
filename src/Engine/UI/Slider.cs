namespace Solvane.Engine;

/// <summary>A value between two ends, dragged or only shown.</summary>
public class Slider : Selectable, IPotentialDrag, IDrag
{
    [Wired("value")] private float current;
    [Wired("min")] private float min;
    [Wired("max")] private float max = 1;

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
        Follow(e);
    }

    /// <summary>Takes the drag from the list that the slider may stand in.</summary>
    public virtual void OnPotentialDrag(PointerEvent e)
    {
    }

    public virtual void OnDrag(PointerEvent e) => Follow(e);

    protected override void HandleCreated()
    {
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
            (Fill.AnchorLow, Fill.AnchorHigh) = (Fill.AnchorLow with { X = 0 }, Fill.AnchorHigh with { X = Share });
        if (Handle != null)
            (Handle.AnchorLow, Handle.AnchorHigh) = (Handle.AnchorLow with { X = Share }, Handle.AnchorHigh with { X = Share });
    }

    private void Follow(PointerEvent e)
    {
        if (e.Button != PointerButton.Left || !IsInteractable || (Handle ?? Fill)?.Parent is not UIRect track)
            return;
        if (PointerPlace.Find(track, e.Position) is { } point && track.Rect is { Width: > 0 } area)
            Value = min + ((max - min) * Math.Clamp((point.X - area.X) / area.Width, 0, 1));
    }
}
