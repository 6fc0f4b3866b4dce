namespace Solvane.Game.Developer;

/// <summary>Tells on which machine and as whom one plays.</summary>
public sealed class DebugPanel : WindowPanel
{
    private const string Separator = "\n=====================\n";

    [Wired] private Label debugText = null!;

    public override bool BlockInput => true;

    /// <summary>Opens it, or closes it and what it was opened from.</summary>
    public static void OnDebugButtonClick()
    {
        if (UIController.Window<DebugPanel>() is not { } panel)
            return;
        if (panel.IsActiveAndEnabled)
        {
            Preferences.Save();
            ActivityManager.Close(true);
        }
        else
        {
            ActivityManager.NewActivity(panel, true);
        }

        SoundManager.instance?.PlayButtonSFX(
            panel.IsActiveAndEnabled ? ButtonManager.ButtonType.WindowOpen : ButtonManager.ButtonType.WindowClose);
    }

    protected override void HandleEnabled() => debugText.Text = Label.Escape(string.Concat((string[])[
        $"Player Uid: {Player.GetCurrentPlayer()?.UniqueId}\n",
        $"Device Model: {Application.DeviceModel}\n",
        $"Device OS (Full): {Application.OperatingSystem}\n",
        $"Platform: {HostPlatform.Current.PlatformWord}\n",
        $"Language: {Application.Language}\n",
        Separator,
        Separator,
        "Adjust Data\n",
        "\nReminders that the device would show\n",
        .. SharedPushNotificationUtils.Planned.OrderBy(one => one.Due)
            .Select(one => $"{one.Due.ToLocalTime():g}: {one.Title}. {one.Message}\n")]));

    private void OnButtonBackClick() => ActivityManager.Back();
}
