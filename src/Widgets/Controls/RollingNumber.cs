namespace Solvane.Widgets;

/// <summary>A number that runs to its new value, so that the player sees what was gained or spent.</summary>
/// <param name="label">Where it stands.</param>
/// <param name="format">How it is written.</param>
public sealed class RollingNumber(Label label, Func<long, string> format)
{
    private const float Seconds = 0.6f;

    private Tween? run;
    private long from;
    private long shown;
    private long target;

    /// <summary>What it counts, though it may still run there.</summary>
    public long Value => target;

    /// <param name="value">What it counts now.</param>
    /// <param name="isRolling">False for a value that is only shown anew.</param>
    public void Show(long value, bool isRolling)
    {
        if (isRolling && value == target && run?.IsActive == true)
            return;
        run?.Kill();
        target = value;
        if (!isRolling || value == shown || !label.IsActiveAndEnabled)
        {
            Write(value);
            return;
        }

        from = shown;
        float share = 0;
        run = Tween.To(() => share, now => Write(from + (long)((target - from) * (double)(share = now))), 1, Seconds)
            .Eased(Ease.OutCubic)
            .BindTo(label.Object)
            .OnComplete(() => Write(target));
    }

    private void Write(long value)
    {
        shown = value;
        label.Text = format(value);
    }
}
