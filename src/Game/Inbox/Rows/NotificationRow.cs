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
    [Wired] private LayoutElement layout = null!;
    [Wired] private UIRect body = null!;

    private float ownHeight;

    /// <summary>What it tells of.</summary>
    public Notification Entry { get; private set; } = null!;

    /// <summary>What has happened, and the line below it.</summary>
    public virtual (string Title, string Info) Words => (title.Text, info.Text);

    protected Image Icon => icon;

    public void SetEntry(BaseNotification entry)
    {
        Entry = entry.notification;
        bool isNew = !entry.NotificationDisplayRead;
        ShowAge();
        newIndicator.Object.SetActive(isNew);
        info.Bold = timeLabel.Bold = isNew;
        if (isNew)
            timeLabel.Colour = TextUtils.highlightedColor;
        else
            background.Colour = default;
    }

    public void ShowAge() => timeLabel.Text = AgeText.Exactly(Entry.SentTime);

    /// <summary>A row that is far from view keeps its place and costs nothing.</summary>
    public void SetNear(bool isNear)
    {
        if (body.Object.ActiveSelf == isNear)
            return;
        if (!isNear)
            ownHeight = layout.PreferredHeight;
        layout.PreferredHeight = isNear ? ownHeight : UIRect!.Rect.Height;
        body.Object.SetActive(isNear);
    }

    public void SetTexts(string titleText, string infoText) => (title.Text, info.Text) = (titleText, infoText);

    public void SetTitle(string text) => title.Text = text;

    public void SetTitleColour(Colour colour) => title.Colour = colour;

    public void SetIconColour(Colour colour) => icon.Colour = colour;

    public void SetIcon(string? spriteName) => SpriteResourceUtils.SetBundleSprite(spriteName, icon);
}
