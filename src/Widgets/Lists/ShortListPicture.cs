namespace Solvane.Widgets;

/// <summary>
/// At the foot of a list: shows its picture only while the rows leave room for it, so that the window does not look unfinished. Where there
/// are none, a note stands in the middle.
/// </summary>
public sealed class ShortListPicture : Component
{
    private const float LeastRow = 24;

    private ScrollView list = null!;
    private Image picture = null!;

    protected override void HandleCreated()
    {
        (list, picture) = (Object.GetInParents<ScrollView>()!, Object.Get<Image>()!);
        LayoutChangeEventComponent.Follow(list.Object, Fit);
        LayoutChangeEventComponent.Follow(list.Content.Object, Fit);
    }

    protected override void HandleEnabled() => Fit();

    private void Fit()
    {
        float rows = list.Content.Rect.Size.Y;
        Vector2 room = list.UIRect!.Rect.Size - new Vector2(0, rows);
        picture.Enabled = rows > LeastRow && room.X >= UIRect!.Rect.Size.X && room.Y >= UIRect.Rect.Size.Y;
    }
}
