namespace Solvane.Engine;

/// <summary>Tweens of place, turn and size.</summary>
public static class TransformTweens
{
    public static Tween MoveTo(this Transform t, Vector3 end, float seconds) =>
        Tween.To(() => t.Position, v => t.Position = v, end, seconds);

    public static Tween LocalMoveTo(this Transform t, Vector3 end, float seconds) =>
        Tween.To(() => t.LocalPosition, v => t.LocalPosition = v, end, seconds);

    public static Tween AnchoredTo(this UIRect t, Vector2 end, float seconds) =>
        Tween.To(() => t.AnchoredPosition, v => t.AnchoredPosition = v, end, seconds);

    public static Tween ScaleTo(this Transform t, Vector3 end, float seconds) =>
        Tween.To(() => t.LocalScale, v => t.LocalScale = v, end, seconds);

    public static Tween ScaleTo(this Transform t, float end, float seconds) => t.ScaleTo(new Vector3(end), seconds);

    /// <summary>Turns the local angles, in degrees.</summary>
    public static Tween TurnTo(this Transform t, Vector3 end, float seconds) =>
        Tween.To(() => t.LocalAngles, v => t.LocalAngles = v, end, seconds);
}
