namespace Solvane.Engine;

/// <summary>Ties tweens to what they move.</summary>
internal static class TweenTargets
{
    public static Tween On(this Tween tween, Component target) => tween.On(target, target);

    public static Tween On(this Tween tween, Transform target) => tween.On(target, target.Object);

    /// <param name="tween">The tween.</param>
    /// <param name="target">What <see cref="Tween.KillTarget"/> knows it by.</param>
    /// <param name="life">Whose end is also the tween's; null for things that do not end.</param>
    public static Tween On(this Tween tween, object target, ILiving? life)
    {
        (tween.Target, tween.Life) = (target, life);
        return tween;
    }
}
