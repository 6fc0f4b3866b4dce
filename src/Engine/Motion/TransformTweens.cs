/*
 * Starts tweens on a transform's place, turn and size by handing Tween.To a getter, a setter and
 * an end. On then ties the tween to the transform, by which KillTarget finds it, and to the
 * transform's object, whose end is also the tween's. The getter is not read here but when the
 * tween begins, or in From, so a delayed tween starts from the value of that later moment.
 */
namespace Solvane.Engine;

/// <summary>Tweens of place, turn and size.</summary>
public static class TransformTweens
{
    public static Tween MoveTo(this Transform t, Vector3 end, float seconds) =>
        Tween.To(() => t.Position, v => t.Position = v, end, seconds).On(t);

    public static Tween LocalMoveTo(this Transform t, Vector3 end, float seconds) =>
        Tween.To(() => t.LocalPosition, v => t.LocalPosition = v, end, seconds).On(t);

    public static Tween AnchoredTo(this UIRect t, Vector2 end, float seconds) =>
        Tween.To(() => t.AnchoredPosition, v => t.AnchoredPosition = v, end, seconds).On(t);

    /// <summary>
    /// The setter reads the whole vector afresh each time and replaces one part, so a tween of
    /// another axis can run at the same time without being overwritten.
    /// </summary>
    public static Tween AnchoredYTo(this UIRect t, float end, float seconds) =>
        Tween.To(() => t.AnchoredPosition.Y, v => t.AnchoredPosition = t.AnchoredPosition with { Y = v }, end, seconds).On(t);

    public static Tween SizeTo(this UIRect t, Vector2 end, float seconds) =>
        Tween.To(() => t.SizeDelta, v => t.SizeDelta = v, end, seconds).On(t);

    public static Tween ScaleTo(this Transform t, Vector3 end, float seconds) =>
        Tween.To(() => t.LocalScale, v => t.LocalScale = v, end, seconds).On(t);

    public static Tween ScaleTo(this Transform t, float end, float seconds) => t.ScaleTo(new Vector3(end), seconds);

    public static Tween ScaleXTo(this Transform t, float end, float seconds) =>
        Tween.To(() => t.LocalScale.X, v => t.LocalScale = t.LocalScale with { X = v }, end, seconds).On(t);

    public static Tween ScaleYTo(this Transform t, float end, float seconds) =>
        Tween.To(() => t.LocalScale.Y, v => t.LocalScale = t.LocalScale with { Y = v }, end, seconds).On(t);

    public static Tween TurnZTo(this Transform t, float end, float seconds) =>
        Tween.To(() => t.LocalAngles.Z, v => t.LocalAngles = t.LocalAngles with { Z = v }, end, seconds).On(t);
}
