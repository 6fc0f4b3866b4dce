namespace Solvane.Widgets;

/// <summary>A small number on a button. It is gone while there is nothing to count.</summary>
public sealed class CountBadge : Component
{
    private const int LowCap = 9;
    private const int HighCap = 99;

    /// <summary>The width of a badge whose number is longer, in heights.</summary>
    private const float LongWidth = 1.6f;

    [Wired] private Label text = null!;

    /// <param name="value">Hides the badge below 1.</param>
    /// <param name="isCappedLow">Counts to 9 instead of 99.</param>
    public void SetValue(long value, bool isCappedLow = false)
    {
        Object.SetActive(value >= 1);
        SetTextActive(true);
        int cap = isCappedLow ? LowCap : HighCap;
        text.Text = value <= cap ? SharedTextUtils.ToString(value) : cap + "+";
    }

    /// <summary>Counts on beyond 99, and says with a plus that it is a lot.</summary>
    public void SetOpenValue(long value)
    {
        SetValue(value);
        bool isLong = value > HighCap;
        if (isLong)
            text.Text = SharedTextUtils.ToString(value) + "+";
        UIRect!.SetSize(Axis.Horizontal, UIRect.Rect.Height * (isLong ? LongWidth : 1));
    }

    /// <summary>Tells the number however large it is, as of points that the player can spend.</summary>
    public void SetWholeValue(long value)
    {
        SetValue(value);
        text.Text = SharedTextUtils.ToString(value);
    }

    /// <summary>Without its number the badge is a plain dot.</summary>
    public void SetTextActive(bool active) => text.Object.SetActive(active);

    /// <summary>Shows a dot that only says that there is something.</summary>
    public void SetDot(bool shown)
    {
        Object.SetActive(shown);
        SetTextActive(false);
    }
}
