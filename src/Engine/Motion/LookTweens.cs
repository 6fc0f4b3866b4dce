/*
 * Builds tweens from a getter, a setter, an end value and a time, and ties each to what it changes
 * through On. Most members differ only in the property they move. TypeTo instead moves an index
 * through a list of places, worked out beforehand by FindStops, at which the text may be cut.
 */
using System.Globalization;

namespace Solvane.Engine;

/// <summary>Tweens of colour, transparency, widgets and sound.</summary>
public static class LookTweens
{
    public static Tween ColourTo(this Graphic g, Colour end, float seconds) =>
        Tween.To(() => g.Colour, v => g.Colour = v, end, seconds).On(g);

    public static Tween ColourTo(this SpriteRenderer r, Colour end, float seconds) =>
        Tween.To(() => r.Colour, v => r.Colour = v, end, seconds).On(r);

    /// <summary>
    /// Each write starts from the colour of that moment, so changes made to red, green or blue
    /// meanwhile are kept.
    /// </summary>
    public static Tween AlphaTo(this Graphic g, float end, float seconds) =>
        Tween.To(() => g.Colour.A, v => g.Colour = g.Colour.WithAlpha(v), end, seconds).On(g);

    public static Tween AlphaTo(this SpriteRenderer r, float end, float seconds) =>
        Tween.To(() => r.Colour.A, v => r.Colour = r.Colour.WithAlpha(v), end, seconds).On(r);

    public static Tween AlphaTo(this CanvasGroup g, float end, float seconds) =>
        Tween.To(() => g.Alpha, v => g.Alpha = v, end, seconds).On(g);

    public static Tween FillTo(this Image i, float end, float seconds) =>
        Tween.To(() => i.FillAmount, v => i.FillAmount = v, end, seconds).On(i);

    public static Tween FloatTo(this Material m, string property, float end, float seconds) =>
        Tween.To(() => m.GetFloat(property), v => m.SetFloat(property, v), end, seconds).On(m, null);

    public static Tween ColourTo(this Material m, string property, Colour end, float seconds) =>
        Tween.To(() => m.GetColour(property), v => m.SetColour(property, v), end, seconds).On(m, null);

    public static Tween ValueTo(this Slider s, float end, float seconds) =>
        Tween.To(() => s.Value, v => s.Value = v, end, seconds).On(s);

    public static Tween ScrollTo(this ScrollView s, Vector2 end, float seconds) =>
        Tween.To(() => s.NormalizedPosition, v => s.NormalizedPosition = v, end, seconds).On(s);

    public static Tween VolumeTo(this AudioSource s, float end, float seconds) =>
        Tween.To(() => s.Volume, v => s.Volume = v, end, seconds).On(s);

    /// <summary>Writes a text character by character.</summary>
    public static Tween TypeTo(this Label l, string text, float seconds)
    {
        // The tween counts through the stops, not the characters. For "abc" the stops are 0 to 3,
        // and a value of 1.5 is cut down to stop 1 and shows "a". The last stop is the whole
        // length, and an empty text has only stop 0.
        var stops = FindStops(text);
        return Tween.To(() => 0f, v => l.Text = text[..stops[(int)v]], stops.Count - 1, seconds).Eased(Ease.Linear).On(l);
    }

    /// <summary>Where the text may end: after each character, and never within a tag.</summary>
    private static List<int> FindStops(string text)
    {
        var stops = new List<int> { 0 };
        for (var at = 0; at < text.Length; stops.Add(at))
        {
            // Passes over tags in a row, so they appear together with the character after them:
            // "<b>Hi</b>" stops at 0, 4, 5 and 9. Without a closing '>' the search gives -1, and
            // '<' is typed like any character.
            while (at < text.Length && text[at] == '<' && text.IndexOf('>', at) is var end and > 0)
                at = end + 1;
            // Steps by text element, so that surrogate pairs and combining marks are not split.
            if (at < text.Length)
                at += StringInfo.GetNextTextElementLength(text.AsSpan(at));
        }

        return stops;
    }
}
