namespace Solvane.Game.Inbox;

/// <summary>A line of the inbox: what has happened, and how long ago. What is new stands out.</summary>
public abstract class NotificationRow : Component
{
    [Wired] private Image background = null!;
    [Wired] private Image icon = null!;
    [Wired] private Label title = null!;
    [Wired] private Label info = null!;
    [Wired] private Label timeLabel = null!;
    [Wired] private UIRect newIndicator = null!;

    protected Image Icon => icon;

    public void SetEntry(BaseNotification entry)
    {
        bool isNew = !entry.NotificationDisplayRead;
        timeLabel.Text = InboxTexts.Since(entry.notification);
        newIndicator.Object.SetActive(isNew);
        info.Bold = timeLabel.Bold = isNew;
        if (isNew)
            timeLabel.Colour = TextUtils.highlightedColor;
        else
            background.Colour = default;
    }

    public void SetTexts(string titleText, string infoText) => (title.Text, info.Text) = (titleText, infoText);

    public void SetTitleColour(Colour colour) => title.Colour = colour;

    public void SetIconColour(Colour colour) => icon.Colour = colour;

    public void SetIcon(string? spriteName) => SpriteResourceUtils.SetBundleSprite(spriteName, icon);
}
