namespace Solvane.Engine;

/// <summary>Measures text without a label.</summary>
public static class TextMeasure
{
    /// <param name="width">Wraps there; 0 never wraps.</param>
    public static Vector2 Size(string text, float fontSize, float width = 0, string font = "", bool bold = false) => default;
}
