namespace Solvane.Widgets;

/// <summary>Every message and question of the game: a title, a text, and buttons that close it.</summary>
public sealed partial class NotificationBox : EngineNotificationBox
{
    private const int MinSize = 270;

    [Wired] private Button closeButton = null!;
    [Wired] private Image icon = null!;
    [Wired] private Image notificationBackground = null!;
    [Wired] private UIRect buttonPanel = null!;
    [Wired] private UIRect windowPanel = null!;
    [Wired] private int textTop = 120;
    [Wired] private int textBottom = 116;
    [Wired] private int buttonPanelHeight = 150;

    /// <summary>The buttons look ready only when the countdown has ended.</summary>
    [Wired] private bool performanceCountdown;

    private readonly List<NotificationBoxButton> notificationButtons = [];

    private bool HasButtons => notificationButtons.Count > 0;

    /// <summary>Closes the box with this answer.</summary>
    public void OnClick(NotificationBoxResult result)
    {
        Result = result;
        Close();
    }

    public override void Destroy()
    {
        if (IsDestroyed)
            return;
        if (!ActivityManager.HasActivity())
            UIController.GetUIController()?.panelBackgroundBlur?.Disable();
        base.Destroy();
    }

    protected override void HandleCreated() => closeButton.Clicked.Add(() => OnClick(NotificationBoxResult.Close));

    protected override void HandleEnabled() => ContinueCountdown();

    private void SetStyle(NotificationBoxStyle style, NotificationBoxResources resources)
    {
        notificationBackground.Sprite = resources.NotificationBackgrounds[(int)style];
        icon.Sprite = resources.NotificationIcons[(int)style];
        headerText.Colour = resources.NotificationColors[(int)style];
    }

    private void SetButtons(IEnumerable<NotificationButtonStyle> styles, NotificationBoxResources resources)
    {
        foreach (NotificationButtonStyle style in styles)
        {
            NotificationBoxButton made = EngineUtils.Instantiate2D(resources.ButtonTemplate!, buttonPanel.Object);
            ButtonUtils.SetButtonBackground(resources.ButtonSprites[(int)style.Color], made.button);
            made.buttonText.Text = LanguageContext.GetScriptLanguageEntry(style.TextTag, style.TextTag);
            made.Result = style.Result;
            made.button.Clicked.Add(() => OnClick(style.Result));
            notificationButtons.Add(made);
        }
    }

    /// <summary>Makes the box as high as its text and buttons need.</summary>
    private void Resize()
    {
        float buttonHeight = HasButtons ? buttonPanelHeight : 0;
        buttonPanel.Object.SetActive(HasButtons);
        buttonPanel.SetSize(Axis.Vertical, buttonHeight);
        windowPanel.OffsetLow = windowPanel.OffsetLow with { Y = buttonHeight };
        float height = Math.Max(MinSize, buttonHeight + messageText.PreferredHeight + textTop + textBottom);
        notificationBackground.UIRect!.SetSize(Axis.Vertical, height);
    }
}
