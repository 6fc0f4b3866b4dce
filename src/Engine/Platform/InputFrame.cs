using System.Text;

namespace Solvane.Engine.Platform;

/// <summary>What pointer and keys did during one frame.</summary>
public sealed class InputFrame
{
    /// <summary>In pixels from the lower left.</summary>
    public Vector2 Pointer { get; set; }

    /// <summary>Held buttons by number: left, right, middle.</summary>
    public bool[] ButtonHeld { get; } = new bool[3];

    /// <summary>Pressed since the last frame, even if released again.</summary>
    public bool[] ButtonPressed { get; } = new bool[3];

    public bool[] ButtonReleased { get; } = new bool[3];

    /// <summary>Where the left button was pressed in this frame. The pointer may have gone on since.</summary>
    public Vector2? PressedAt { get; set; }

    public Vector2? ReleasedAt { get; set; }

    /// <summary>Notches; y is positive away from the hand.</summary>
    public Vector2 Wheel { get; set; }

    public List<KeyCode> KeysPressed { get; } = [];

    /// <summary>
    /// For each pressed key how much of the text was typed before it: who corrects a letter may do so within one slow frame.
    /// </summary>
    public List<int> TextBefore { get; } = [];

    public List<KeyCode> KeysReleased { get; } = [];

    /// <summary>Keys that repeat while held, for text fields.</summary>
    public List<KeyCode> KeysRepeated { get; } = [];

    public StringBuilder Text { get; } = new();

    public void Press(KeyCode key)
    {
        KeysPressed.Add(key);
        TextBefore.Add(Text.Length);
    }

    /// <summary>Whether the pressed key of that number wrote a letter.</summary>
    public bool HasWritten(int number) =>
        TextBefore[number] < (number + 1 < TextBefore.Count ? TextBefore[number + 1] : Text.Length);

    /// <summary>Adds the pressed keys and the text of a later frame.</summary>
    public void AddTyped(InputFrame later)
    {
        KeysPressed.AddRange(later.KeysPressed);
        foreach (var length in later.TextBefore)
            TextBefore.Add(Text.Length + length);
        Text.Append(later.Text);
    }

    /// <summary>Forgets the events of the last frame. Pointer and held buttons stay.</summary>
    public void Clear()
    {
        Array.Clear(ButtonPressed);
        Array.Clear(ButtonReleased);
        PressedAt = ReleasedAt = null;
        Wheel = default;
        KeysPressed.Clear();
        TextBefore.Clear();
        KeysReleased.Clear();
        KeysRepeated.Clear();
        Text.Clear();
    }
}
