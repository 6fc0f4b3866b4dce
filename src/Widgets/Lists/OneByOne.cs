namespace Solvane.Widgets;

/// <summary>On a list that is filled before its window opens: the rows come in one after the other.</summary>
public sealed class OneByOne : Component
{
    private const float Begin = 0.15f;
    private const float BetweenRows = 0.07f;
    private const float RowSeconds = 0.2f;
    private const float Smallest = 0.8f;

    /// <summary>Further rows are out of sight, and stand there from the beginning.</summary>
    private const int MostRows = 12;

    private Sequence? motion;

    protected override void HandleEnabled()
    {
        motion?.Kill();
        motion = new Sequence().BindTo(Object);
        for (int i = 0; i < Math.Min(MostRows, Transform.Children.Count); i++)
        {
            Transform row = Transform.Children[i];
            CanvasGroup look = row.Object.Get<CanvasGroup>() ?? row.Object.Add<CanvasGroup>();
            // Not from nothing: a row can be touched before it has come to rest.
            (row.LocalScale, look.Alpha) = (new Vector3(Smallest), 0);
            float start = Begin + (BetweenRows * i);
            motion.Insert(start, row.ScaleTo(1, RowSeconds).Eased(Ease.OutCubic)).Insert(start, look.AlphaTo(1, RowSeconds));
        }
    }
}
