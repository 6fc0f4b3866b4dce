namespace Solvane.Engine;

/// <summary>Measures text without a label.</summary>
public static class TextMeasure
{
    /// <param name="text">Tags count as in labels.</param>
    /// <param name="fontSize">Of letters without a size tag.</param>
    /// <param name="width">Wraps there; 0 never wraps.</param>
    /// <param name="font">The name of a font of the content; empty is the text font.</param>
    /// <param name="bold">For letters without a tag.</param>
    public static Vector2 Size(string text, float fontSize, float width = 0, string font = "", bool bold = false) =>
        TextSetter.Measure(new TextRequest(text, font, fontSize, bold, width, 0));
}
