/*
 * Adds to the common alliance window what concerns members only: the message of the day, rallies,
 * applications and the way to the settings. OpenOwn picks the player's alliance and opens the
 * window as a new activity. ShowDetails fills the controls and ShowUnknown blanks them. Alliance
 * events that concern members change the member list, by a single row where that is enough, while
 * rally events refresh only their badge.
 */
namespace Solvane.Game.Alliances;

/// <summary>The player's own alliance: what it says today, and everyone in it.</summary>
[LanguageKeys]
public sealed class AllianceInformationPanel : AllianceWindow
{
    private const string NoMotd = "alliance_motd_no_text";
    private const string SettingsWindow = nameof(AllianceSettingsMenuPanel);
    private const string BulletinWindow = nameof(AllianceEditBulletinBoardPanel);

    [Wired] private Label motdText = null!;
    [Wired] private Label motdTime = null!;
    [Wired] private Button motdEdit = null!;
    [Wired] private Button settingsButton = null!;
    [Wired] private Button applicationsButton = null!;
    [Wired] private CountBadge applicationsBadge = null!;

    /// <summary>Counts those that the player can still join.</summary>
    [Wired] private CountBadge ralliesBadge = null!;

    /// <summary>Draws the eye to the button for the message until it was used once.</summary>
    [Wired] private Pulse motdEditHint = null!;

    public AllianceInformationPanel()
    {
        this.CloseWithoutAlliance();
        this.Follow(hub => hub.RallyEvent, ShowRallies);
    }

    protected override string NameFormat => "{0} [{1}]";

    /// <summary>Opens the window with the player's alliance in place of all others.</summary>
    public static void OpenOwn(bool animate)
    {
        // Without a player or a window nothing happens. A player without an alliance is logged as
        // an error, so callers should check for one before they call.
        if (Player.GetCurrentPlayer() is not { } player || UIController.Window<AllianceInformationPanel>() is not { } window)
            return;
        if (!player.HasAlliance())
        {
            LogUtils.LogError("The player has no alliance to show.");
            return;
        }

        // The alliance is set before the window opens, so that it is already known when the window
        // is enabled.
        window.SetAlliance(player.GetAllianceUid());
        ActivityManager.NewActivity(window, animate);
    }

    protected override void HandleEnabled()
    {
        base.HandleEnabled();
        // Whoever has neither a structure for rallies nor looked at the map knows at most those that were called since.
        if (Player.GetCurrentPlayer()?.Controller?.GetRallyCache() is { LastUpdated: 0 } unasked)
            unasked.RequestRallies();
    }

    protected override void OnAllianceEvent(AllianceEventArgs args)
    {
        base.OnAllianceEvent(args);
        // The first matching case wins: a join rewrites the whole list even if its arguments also
        // carry a member, and does not reach the case for a single row.
        switch (args)
        {
            case { EventType: AllianceEventType.MemberJoin or AllianceEventType.MemberMakeLeader or AllianceEventType.MutinyClaim }:
                RewriteMembers();
                break;
            // Both the event type and the type of its arguments must match, since the uid in them
            // tells which row to remove.
            case AlliancePlayerUidEventArgs { EventType: AllianceEventType.MemberLeave or AllianceEventType.MemberKicked } gone:
                RemoveMember(gone.targetPlayerUid);
                break;
            // Takes the remaining events that carry a Player, whatever their type. A null member
            // does not match the pattern and changes nothing.
            case AllianceMemberEventArgs { member: Player member }:
                RewriteMember(member);
                break;
        }
    }

    /// <summary>
    /// Hides the edit and applications buttons until ShowDetails has checked permissions again. The
    /// settings button is only made unusable, and ShowDetails must switch it back on.
    /// </summary>
    protected override void ShowUnknown()
    {
        base.ShowUnknown();
        motdText.Text = motdTime.Text = "";
        motdEdit.Object.SetActive(false);
        applicationsButton.Object.SetActive(false);
        settingsButton.Interactable = false;
    }

    protected override void ShowDetails(Alliance shown)
    {
        base.ShowDetails(shown);
        ShowRallies();
        settingsButton.Interactable = true;
        // Null and empty both count as no message: a standing text in a secondary colour takes its
        // place, and no age is shown.
        bool isSilent = string.IsNullOrEmpty(shown.MessageOfTheDay);
        motdText.Text = isSilent ? LanguageContext.GetText(NoMotd) : Label.Escape(shown.MessageOfTheDay!);
        motdText.Colour = isSilent ? TextUtils.secondary1Color : Colour.White;
        motdTime.Text = isSilent ? "" : AgeText.Of(shown.MessageOfTheDayChangedTime);
        motdEditHint.Enabled = !StoredSettings.MotdEditButtonUsed.Value;
        // An open alliance is asked by nobody, but may have been before.
        int waiting = AllianceApplicationsPanel.Waiting.Count;
        // Two waiting applications show the button whatever the status or the player's permission.
        // With none waiting, the alliance must be InviteOnly and the player must hold
        // InvitePermission.
        applicationsButton.Object.SetActive(waiting > 0 || (shown.Status == AllianceStatus.InviteOnly
            && Alliance.CheckPermission(Player.GetCurrentPlayer(), Alliance.InvitePermission)));
        applicationsBadge.SetValue(waiting);
        motdEdit.Object.SetActive(Alliance.CheckPermission(Player.GetCurrentPlayer(), Alliance.EditPermission));
    }

    /// <summary>
    /// Any gap on the way, such as no player, no cache or no list yet, counts as 0.
    /// </summary>
    private void ShowRallies() =>
        ralliesBadge.SetValue(Player.GetCurrentPlayer()?.Controller?.GetRallyCache()?.GetRallies()?.Count(RallyUtils.CanJoin) ?? 0);

    private void OnRalliesClick() => RalliesOverviewPanel.Open();

    private void OnSettingsClick() => OpenFor(SettingsWindow, PanelType.Popup);

    private void OnMotdEditClick()
    {
        // The setting has to be stored as well, because ShowDetails reads it on each refresh and
        // would otherwise turn the hint on again.
        StoredSettings.MotdEditButtonUsed.Value = true;
        motdEditHint.Enabled = false;
        OpenFor(BulletinWindow, PanelType.Popup);
    }

    private void OnApplicationsClick() => UIController.Show<AllianceApplicationsPanel>(type: PanelType.Popup);

    private void OnRanksClick() => UIController.Show<AllianceRanksInfoPanel>(type: PanelType.Popup);
}
