namespace Solvane.Game.Developer;

/// <summary>Switches between players, and between the servers that the deployment's settings name.</summary>
public sealed class ProfilePanelDebug : WindowPanel
{
    private static readonly ServerType[] servers = [ServerType.Dev, ServerType.Staging, ServerType.Live];

    [Wired] private UIRect contentTransform = null!;
    [Wired] private PlayerServerProfileElement profileTemplate = null!;
    [Wired] private Button currentPlayerButton = null!;
    [Wired] private Dropdown serverSelect = null!;

    private readonly RowList<PlayerServerProfileElement, PlayerServerProfile> elements = new();

    public override bool DisableBlur => true;

    private static PlayerServerProfileManager Profiles => PlayerServerProfileManager.Get();

    /// <summary>Asks for the values of a player; null for a new one.</summary>
    public void OpenAddPanel(PlayerServerProfile? profile) =>
        UIController.Show<ProfileAddPanelDebug>(panel => panel.Set(profile), PanelType.Popup);

    public void RefreshElements()
    {
        // The key that is in use: after another profile was loaded, the device's own one belongs to somebody else.
        currentPlayerButton.Interactable = GameInformation.Get() is { } device
            && !Profiles.ContainsProfile(device.GetLoginKey(), device.DeviceUID);
        elements.Fill(contentTransform, profileTemplate, Profiles.GetProfiles(), (row, profile) => row.SetPlayerProfile(profile, this));
    }

    protected override void HandleEnabled()
    {
        Profiles.Load();
        if (Profiles.GetProfiles().Count == 0)
            AddCurrentPlayerProfile();
        RefreshElements();
        Profiles.ProfilesChanged.Add(OnProfileChange);
        if (GameInformation.Get()?.GetServerEnvironment().GetServerType() is { } server)
            serverSelect.Index = Array.IndexOf(servers, server);
    }

    protected override void HandleDisabled()
    {
        Profiles.ProfilesChanged.Remove(OnProfileChange);
        elements.Clear();
    }

    private void OnProfileChange(object? sender, EventArgs? args) => RefreshElements();

    private void AddCurrentPlayerProfile()
    {
        if (Player.GetCurrentPlayer() is not { } player || GameInformation.Get() is not { } device)
            return;
        Profiles.AddProfile(new PlayerServerProfile(player.Name, device.GetLoginKey(), device.DeviceUID));
        Profiles.Save();
    }

    private void AddNewPlayerProfile()
    {
        var profile = new PlayerServerProfile("New Player", CommonTextUtils.GenerateRandomKey(), GameInformation.Get()?.DeviceUID);
        Profiles.AddProfile(profile);
        Profiles.Save();
        PlayerServerProfileElement.AskToLoad(profile, "Do you want to load this new player profile? This will reload the game.");
    }

    private void AddProfileClick() => OpenAddPanel(null);

    private void OnServerChange(int index)
    {
        if (GameInformation.Get() is not { } device
            || servers.ElementAtOrDefault(index) is var server && device.GetServerEnvironment().GetServerType() == server)
            return;
        if (DeploymentSettings.Current.ServerOf(server) == "")
        {
            NotificationBox.ShowCritical("Server", $"{DeploymentSettings.FileName} names no server for {server}.");
            serverSelect.Index = Array.IndexOf(servers, device.GetServerEnvironment().GetServerType());
            return;
        }

        device.SetServerEnvironment(SolvaneServerEnvironment.Of(server));
    }
}
