namespace Solvane.Engine;

/// <summary>Shows and moves the visible part of a scroll view.</summary>
public sealed class Scrollbar : Selectable
{
    [Wired] public Axis Direction { get; set; }

    [Wired] public UIRect? Handle { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Value { get; set; }

    /// <summary>The handle's share of the bar.</summary>
    public float Size { get; set; } = 1;

    [Wired("onChanged")] public Signal<float> Changed { get; } = new();
}
