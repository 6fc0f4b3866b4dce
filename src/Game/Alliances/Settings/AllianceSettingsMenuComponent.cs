namespace Solvane.Game.Alliances;

/// <summary>A line of the alliance's settings. Whose rank does not allow it sees it switched off, with the reason.</summary>
public sealed class AllianceSettingsMenuComponent : Component
{
    [Wired] private Button button = null!;
    [Wired] private SceneObject arrow = null!;
    [Wired] private SceneObject permissionsContainer = null!;

    /// <summary>The window behind it.</summary>
    [Wired] private string window = "";

    /// <summary>What the rank must allow; empty for nothing.</summary>
    [Wired("requiredPermission")] public string RequiredPermission { get; set; } = "";

    public AllianceSettingsMenuComponent() => this.Follow(hub => hub.AllianceEvent, Activate);

    private bool IsAllowed => RequiredPermission.Length == 0 || Alliance.CheckPermission(Player.GetCurrentPlayer(), RequiredPermission);

    public void Activate()
    {
        button.Interactable = IsAllowed;
        arrow.SetActive(IsAllowed);
        permissionsContainer.SetActive(!IsAllowed);
        OffNote.Set(button, LanguageContext.GetText("alliance_rank_too_low"));
    }

    protected override void HandleEnabled() => Activate();

    private void OnClick()
    {
        if (IsAllowed && UIController.Window(window) is { } panel)
            ActivityManager.Show(panel, PanelType.Popup, false);
    }
}
