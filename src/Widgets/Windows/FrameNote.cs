namespace Solvane.Widgets;

/// <summary>A strip as long as what it says, and no longer than the frame that it hangs on.</summary>
public sealed class FrameNote : Component
{
    /// <summary>What stays free of the frame's edge on both sides.</summary>
    private const float Margin = 96;

    [Wired] private Label noteText = null!;

    public void Show(string outcome, string reason)
    {
        noteText.Text = outcome.Length > 0 ? $"{TextUtils.AddBoldTags(outcome)}   {reason}" : reason;
        Vector2 edges = UIRect!.Rect.Size - noteText.UIRect!.Rect.Size;
        float room = ((UIRect)Transform.Parent!).Rect.Size.X - Margin;
        UIRect.SetSize(Axis.Horizontal, MathF.Min(MathF.Ceiling(noteText.PreferredWidth) + edges.X, room));
        UIRect.SetSize(Axis.Vertical, MathF.Ceiling(noteText.PreferredHeight) + edges.Y);
    }
}
