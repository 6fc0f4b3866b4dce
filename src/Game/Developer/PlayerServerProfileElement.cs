namespace Solvane.Game.Developer;

/// <summary>One player of the list, and what can be done with them.</summary>
public sealed class PlayerServerProfileElement : Component
{
    [Wired] private Label nameText = null!;
    [Wired] private Label keyText = null!;
    [Wired] private Label hardwareText = null!;

    private PlayerServerProfile profile = null!;
    private ProfilePanelDebug parentPanel = null!;

    /// <summary>Asks whether to go on as another player.</summary>
    public static void AskToLoad(PlayerServerProfile profile, string message) =>
        Ask("Load Player", message, () => LoadProfileAndRestart(profile));

    public void SetPlayerProfile(PlayerServerProfile shown, ProfilePanelDebug panel)
    {
        (profile, parentPanel) = (shown, panel);
        nameText.Text = Label.Escape(shown.GetName() ?? "");
        keyText.Text = Label.Escape(PlayerServerProfile.Hint(shown.GetKey()));
        hardwareText.Text = Label.Escape(PlayerServerProfile.Hint(shown.GetHardwareId()));
    }

    private static void Ask(string title, string message, Action onOk)
    {
        NotificationBox? box = NotificationBox.ShowCritical(
            title,
            message,
            NotificationBoxStyle.Attention,
            NotificationBoxDisplayType.PopupWindow,
            NotificationButtonStyle.DefaultButtonCancel,
            NotificationButtonStyle.DefaultButtonOk);
        box.OnOk(onOk);
    }

    /// <summary>Holds until the program ends; the next start is the device's own player again.</summary>
    private static void LoadProfileAndRestart(PlayerServerProfile profile)
    {
        if (GameInformation.Get() is not { } device)
            return;
        (device.DeviceUID, device.LoginKey) = (profile.GetHardwareId(), profile.GetKey());
        GameManager.Instance.GetNetworkHandler().ThrowDesync(Error.CallHistoryLost, instantReload: true);
    }

    private void LoadProfile() => AskToLoad(profile, "Are you sure you want to load this player profile? This will reload the game.");

    private void SetDefaultProfile() =>
        Ask("Default Player", "Are you sure you want to make this player profile the default player?", MakeDefaultProfile);

    private void MakeDefaultProfile()
    {
        if (GameInformation.Get() is not { } device || GameManager.Instance.ConfigFile is not { } file
            || device.GetDataStorePath(ConfigFile.ConfigFileName) is not { } path)
            return;
        // A link that is lost meanwhile comes back as the player who plays now.
        device.LoginKey = device.GetLoginKey();
        (file.Key, file.Hwid) = (profile.GetKey(), profile.GetHardwareId());
        file.Save(path);
    }

    private void EditProfile() => parentPanel.OpenAddPanel(profile);

    private void RemoveProfile()
    {
        PlayerServerProfileManager.Get().RemoveProfile(profile);
        PlayerServerProfileManager.Get().Save();
    }
}
