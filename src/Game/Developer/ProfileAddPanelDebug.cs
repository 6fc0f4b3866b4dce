using System.Text.RegularExpressions;

namespace Solvane.Game.Developer;

/// <summary>Takes the values of a player, new or known.</summary>
public sealed partial class ProfileAddPanelDebug : WindowPanel
{
    private const string FailedPattern = "This key is not valid (failed regex)";

    [Wired] private InputField nameText = null!;
    [Wired] private InputField keyText = null!;
    [Wired] private InputField hardwareText = null!;

    private PlayerServerProfile? editProfile;

    public override bool DisableBlur => true;

    /// <param name="profile">Null for a new one.</param>
    public void Set(PlayerServerProfile? profile)
    {
        editProfile = profile;
        nameText.Text = profile?.GetName() ?? "";
        keyText.Text = profile?.GetKey() ?? "";
        hardwareText.Text = profile?.GetHardwareId() ?? "";
    }

    /// <summary>What is wrong with these values, as title and message; null when they can be used.</summary>
    public static (string Title, string Message)? FindFault(string name, string key, string hardwareId) =>
        name == "" ? ("Invalid Name", "This name is not valid")
        : key == "" ? ("Invalid Key", "This key is not valid")
        : !HardwareIds().IsMatch(hardwareId) ? ("Invalid Hardware ID", FailedPattern)
        : !Keys().IsMatch(key) ? ("Invalid Key", FailedPattern)
        : null;

    [GeneratedRegex(@"^[a-zA-Z0-9\-]{32,128}\z")]
    private static partial Regex HardwareIds();

    [GeneratedRegex(@"^[a-zA-Z0-9]{32}\z")]
    private static partial Regex Keys();

    private void AddClick()
    {
        (string name, string key, string hardwareId) = (nameText.Text.Trim(), keyText.Text.Trim(), hardwareText.Text.Trim());
        if (hardwareId == "")
            hardwareId = GameInformation.Get()?.DeviceUID ?? "";
        if (FindFault(name, key, hardwareId) is var (title, message))
        {
            NotificationBox.ShowCritical(title, message);
            return;
        }

        PlayerServerProfileManager profiles = PlayerServerProfileManager.Get();
        if (editProfile is { } edited)
        {
            edited.SetName(name);
            edited.SetKey(key);
            edited.SetHardwareId(hardwareId);
            UIController.Window<ProfilePanelDebug>()?.RefreshElements();
        }
        else
        {
            profiles.AddProfile(new PlayerServerProfile(name, key, hardwareId));
        }

        profiles.Save();
        ActivityManager.Back();
    }
}
