using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>Reads numbers, lists and boxes from a recipe's attributes.</summary>
public static class Reading
{
    public static string Text(this XElement element, string name, string otherwise = "") =>
        (string?)element.Attribute(name) ?? otherwise;

    public static float Number(this XElement element, string name, float otherwise = 0) =>
        element.Attribute(name) is { } value ? Number(value.Value) : otherwise;

    /// <summary>A number as recipes write it, whatever the machine's language.</summary>
    public static float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
        ? number
        : throw new RecipeException($"'{text}' is no number");

    public static float[] Numbers(this XElement element, string name, params float[] otherwise) =>
        element.Attribute(name) is { } value ? Numbers(value.Value) : otherwise;

    public static float[] Numbers(string text) =>
        [.. text.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    /// <summary>The part of <paramref name="whole"/> that "box" (x, y, width, height) or "inset" names.</summary>
    public static SKRect Box(this XElement element, SKRect whole)
    {
        if (element.Numbers("box") is [var x, var y, var width, var height])
            return SKRect.Create(whole.Left + x, whole.Top + y, width, height);
        return element.Numbers("inset") switch
        {
            [var all] => SKRect.Inflate(whole, -all, -all),
            [var left, var top, var right, var bottom] =>
                new SKRect(whole.Left + left, whole.Top + top, whole.Right - right, whole.Bottom - bottom),
            _ => whole,
        };
    }
}
