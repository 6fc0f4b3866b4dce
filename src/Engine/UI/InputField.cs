/*
 * Holds an editable text with its settings and the signals around it; a write to Text that changes
 * the value raises Changed from within the setter.
 */
namespace Solvane.Engine;

public enum InputKind
{
    Text,
    Number,
    Email,
}

/// <summary>A text that the player edits.</summary>
public class InputField : Selectable
{
    private string text = "";

    [Wired] public string Text
    {
        get => text;
        set
        {
            if (text == value)
                return;
            // Stored before the signal is raised, so that a handler which reads Text finds the new
            // value, and one that writes the same value again stops at the check above.
            text = value;
            Changed.Raise(value);
        }
    }

    [Wired] public Label? TextLabel { get; set; }

    /// <summary>Shown while the text is empty.</summary>
    [Wired] public Graphic? Placeholder { get; set; }

    [Wired] public InputKind Kind { get; set; }

    /// <summary>The most characters; 0 has no limit.</summary>
    [Wired] public int Limit { get; set; }

    [Wired("onChanged")] public Signal<string> Changed { get; } = new();

    [Wired("onEndEdit")] public Signal<EndOfEdit> EndEdit { get; } = new();

    [Wired("onSelected")] public Signal Selected { get; } = new();

    [Wired("onDeselected")] public Signal Deselected { get; } = new();
}
