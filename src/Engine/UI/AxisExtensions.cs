namespace Solvane.Engine;

/// <summary>Reads and changes one direction of a pair.</summary>
internal static class AxisExtensions
{
    public static float On(this Vector2 pair, Axis axis) => axis == Axis.Horizontal ? pair.X : pair.Y;

    public static Vector2 With(this Vector2 pair, Axis axis, float value) =>
        axis == Axis.Horizontal ? new Vector2(value, pair.Y) : new Vector2(pair.X, value);

    /// <summary>0 at the left or top, 1 at the right or bottom.</summary>
    public static float Share(this Alignment alignment, Axis axis) =>
        (axis == Axis.Horizontal ? (int)alignment % 3 : (int)alignment / 3) / 2f;
}
