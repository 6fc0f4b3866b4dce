/*
 * Shows the player's stored general choices and writes each change back to StoredSettings as it is
 * made, with no save step. Enabling the panel reads the store into the slider and the toggles, and
 * shows only the parts that suit the platform, the player and the deployment. The slider's handler
 * also passes its value on to the cameras, and the one for hiding the HUD tells the HUD to apply
 * it.
 */
namespace Solvane.Game.Settings;

/// <summary>How the game sounds and how its view moves. Each choice counts at once.</summary>
public sealed class GeneralSettingPanel : Component
{
    private const float FastestScroll = 2;
    private const int ClicksForHiddenMenu = 5;

    [Wired] private Label versionText = null!;
    [Wired] private UIRect quitComponentPanel = null!;
    [Wired] private UIRect standaloneComponentPanel = null!;
    [Wired] private Slider mouseScrollSpeed = null!;
    [Wired] private Label mouseScrollSpeedState = null!;
    [Wired] private Toggle worldScrollHudHidingToggle = null!;
    [Wired] private Toggle blockedChatHidingToggle = null!;
    [Wired] private UIRect mailingListButton = null!;
    [Wired] private UIRect discordButton = null!;

    /// <summary>Helps our support team to find out what is wrong. Once found, it stays.</summary>
    [Wired] private UIRect hiddenMenu = null!;

    private int secretClickerCount;

    /// <summary>0.5 as "50%".</summary>
    public static string GetSliderPercentage(float value) => $"{MathF.Round(value * 100, MidpointRounding.AwayFromZero):0}%";

    protected override void HandleEnabled()
    {
        // Starts over each time the panel is enabled, so the five clicks that reveal the hidden
        // menu must fall within one showing.
        secretClickerCount = 0;
        versionText.Text = LanguageContext.GetText("game_version") + GameBuildInfo.buildVersion;
        quitComponentPanel.Object.SetActive(HostPlatform.Current.QuitEndsProgram);
        standaloneComponentPanel.Object.SetActive(HostPlatform.Current.HasDesktopSettings);
        // A stored 3 reaches the slider as 2; the store keeps its 3 until the slider is moved.
        mouseScrollSpeed.SetSilently(Math.Clamp(StoredSettings.MouseScrollSpeed.Value, 0, FastestScroll));
        mouseScrollSpeedState.Text = GetSliderPercentage(mouseScrollSpeed.Value);
        worldScrollHudHidingToggle.SetSilently(StoredSettings.WorldScrollHudHiding.Value);
        blockedChatHidingToggle.SetSilently(StoredSettings.HideBlockedPlayersInChannels.Value);
        // Without a current player the pattern does not match, so the button is hidden then too.
        mailingListButton.Object.SetActive(Player.GetCurrentPlayer() is { MailingList: false });
        discordButton.Object.SetActive(DeploymentSettings.Current.DiscordPage != null);
    }

    private void OnHandleMouseScrollSpeedSlider(float value)
    {
        StoredSettings.MouseScrollSpeed.Value = value;
        mouseScrollSpeedState.Text = GetSliderPercentage(value);
        // The value is stored and shown by now, so without these views only the live cameras miss
        // it.
        if (HudStateManager.Get() is not { } views)
            return;
        foreach (Camera? camera in new[] { views.cityCamera, views.worldCamera, views.regionCamera })
            camera?.Object.Get<CameraController>()?.SetMouseScrollSpeed(value);
    }

    private void ToggleWorldScrollHudHiding(bool isOn)
    {
        // Stored first, because the HUD is told to apply the setting without being given its
        // value.
        StoredSettings.WorldScrollHudHiding.Value = isOn;
        UIController.GetUIController()?.mainHudPanel?.ApplyHidingSetting();
    }

    private void ToggleBlockedChatHiding(bool isOn) => StoredSettings.HideBlockedPlayersInChannels.Value = isOn;

    private void OpenSecretSettings()
    {
        if (++secretClickerCount >= ClicksForHiddenMenu)
            hiddenMenu.Object.SetActive(true);
    }

    private void OnQuitButtonPress() => BaseInputController.ShowConfirmQuit();
}
