namespace Solvane.Widgets;

/// <summary>
/// Where rows of a list have gone, those below are seen to move up. They lie at their new places at once, so that
/// clicks never meet another row.
/// </summary>
internal sealed class ClosingGap
{
    private const float Seconds = 0.15f;

    private Tween? motion;

    /// <summary>Where a row is seen in its list, which may be scrolled itself.</summary>
    public static float SeenAt(UIRect row) => PlaceOf(row) + row.DrawnOffset.Y;

    /// <param name="rows">All rows, and where they were seen before; null for new ones, which come along with the row above.</param>
    public void Close((UIRect Row, float? SeenAt)[] rows)
    {
        if (rows[0].Row.Object.ActiveInHierarchy)
            Routiner.Start(Move(rows));
    }

    private static float PlaceOf(UIRect row) => row.LocalPosition.Y + (row.Parent?.LocalPosition.Y ?? 0);

    private IEnumerator<Wait> Move((UIRect Row, float? SeenAt)[] rows)
    {
        // Now they are laid out, and not drawn yet.
        yield return Wait.EndOfFrame;
        motion?.Kill();
        var ways = new float[rows.Length];
        for (int i = 0; i < rows.Length; i++)
            ways[i] = rows[i].SeenAt - PlaceOf(rows[i].Row) ?? (i > 0 ? ways[i - 1] : 0);
        Show(1);
        // It would keep rows that are gone by then.
        motion = Tween.To(() => 1, Show, 0, Seconds).OnComplete(() => motion = null);

        void Show(float share)
        {
            for (int i = 0; i < rows.Length; i++)
                rows[i].Row.DrawnOffset = new Vector2(0, ways[i] * share);
        }
    }
}
