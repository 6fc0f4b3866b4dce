namespace Solvane.Engine;

/// <summary>A value between two ends, dragged or only shown.</summary>
public class Slider : Selectable
{
    private float current;

    [Wired] public float Value
    {
        get => current;
        set
        {
            if (float.IsNaN(value) || value == current)
                return;
            current = value;
            Changed.Raise(value);
        }
    }

    [Wired] public float Min { get; set; }

    [Wired] public float Max { get; set; } = 1;

    [Wired] public bool WholeNumbers { get; set; }

    /// <summary>The part that shows the value by its width.</summary>
    [Wired] public UIRect? Fill { get; set; }

    [Wired] public UIRect? Handle { get; set; }

    [Wired("onChanged")] public Signal<float> Changed { get; } = new();

    /// <summary>Sets the value without raising <see cref="Changed"/>.</summary>
    public void SetSilently(float value) => current = value;
}
