namespace Solvane.Widgets;

/// <summary>
/// Beside the frame of a window with one list: makes it no higher than the list needs. The size in the template is the highest, beyond
/// which the list scrolls; a screen that is higher than usual has more room.
/// </summary>
public sealed class FitsList : Component
{
    /// <summary>By then the first rows are there. What unfolds later must not move what the player points at.</summary>
    private const float SecondsToFill = 0.3f;

    /// <summary>What the <c>EmptyNote</c> of a list without rows needs.</summary>
    private const float EmptyRoom = 240;

    /// <summary>Lower than any row: what stands between several lists in one stays when they are empty.</summary>
    private const float SpaceBetweenLists = 24;

    /// <summary>The height that the window keeps for what stands beside the list.</summary>
    [Wired] private float lowest;

    private ScrollView list = null!;
    private float usualHighest;
    private float middle;
    private bool keepsTop;

    protected override void HandleCreated()
    {
        (usualHighest, middle) = (UIRect!.Rect.Size.Y, UIRect.AnchoredPosition.Y);
        list = Object.GetInChildren<ScrollView>(inactive: true)!;
        LayoutChangeEventComponent.Follow(list.Content.Object, Fit);
    }

    protected override void HandleEnabled()
    {
        keepsTop = false;
        // Rows may have come or gone while it was shown last.
        UIRect!.AnchoredPosition = UIRect.AnchoredPosition with { Y = middle };
        Fit();
        Schedule(nameof(SecondsToFill), SecondsToFill, () => keepsTop = true);
    }

    private void Fit()
    {
        float highest = usualHighest + (Object.GetInParents<Canvas>() is { } screen ? screen.Size.Y - screen.ReferenceSize.Y : 0);
        float height = UIRect!.Rect.Size.Y;
        float around = height - (list.Viewport ?? list.UIRect!).Rect.Size.Y;
        float rows = list.Content.Rect.Size.Y;
        float wanted = Math.Clamp(around + (rows > SpaceBetweenLists ? MathF.Ceiling(rows) : EmptyRoom), lowest, highest);
        if (Math.Abs(wanted - height) < 1)
            return;
        float top = UIRect.AnchoredPosition.Y + (height / 2);
        float room = (highest - wanted) / 2;
        float place = keepsTop ? Math.Clamp(top - (wanted / 2), middle - room, middle + room) : middle;
        UIRect.SetSize(Axis.Vertical, wanted);
        UIRect.AnchoredPosition = UIRect.AnchoredPosition with { Y = place };
    }
}
