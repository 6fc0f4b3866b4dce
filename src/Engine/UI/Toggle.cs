namespace Solvane.Engine;

/// <summary>A control that is on or off.</summary>
public class Toggle : Selectable
{
    private bool isOn;

    [Wired] public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
            Changed.Raise(value);
        }
    }

    /// <summary>Shown while the toggle is on.</summary>
    [Wired] public Graphic? Mark { get; set; }

    [Wired] public ToggleGroup? Group { get; set; }

    [Wired("onChanged")] public Signal<bool> Changed { get; } = new();

    /// <summary>Sets the value without raising <see cref="Changed"/>.</summary>
    public void SetSilently(bool value) => isOn = value;
}
