namespace Solvane.Engine;

/// <summary>Tweens of colour, transparency and other looks.</summary>
public static class LookTweens
{
    public static Tween ColourTo(this Graphic g, Colour end, float seconds) => Tween.To(() => g.Colour, v => g.Colour = v, end, seconds);

    public static Tween ColourTo(this SpriteRenderer r, Colour end, float seconds) => Tween.To(() => r.Colour, v => r.Colour = v, end, seconds);

    public static Tween AlphaTo(this Graphic g, float end, float seconds) =>
        Tween.To(() => g.Colour.A, v => g.Colour = g.Colour.WithAlpha(v), end, seconds);

    public static Tween AlphaTo(this SpriteRenderer r, float end, float seconds) =>
        Tween.To(() => r.Colour.A, v => r.Colour = r.Colour.WithAlpha(v), end, seconds);

    public static Tween AlphaTo(this CanvasGroup g, float end, float seconds) => Tween.To(() => g.Alpha, v => g.Alpha = v, end, seconds);

    public static Tween FillTo(this Image i, float end, float seconds) => Tween.To(() => i.FillAmount, v => i.FillAmount = v, end, seconds);

    public static Tween FloatTo(this Material m, string property, float end, float seconds) =>
        Tween.To(() => m.GetFloat(property), v => m.SetFloat(property, v), end, seconds);

    public static Tween ColourTo(this Material m, string property, Colour end, float seconds) =>
        Tween.To(() => m.GetColour(property), v => m.SetColour(property, v), end, seconds);
}
