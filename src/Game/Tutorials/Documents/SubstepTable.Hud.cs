/*
 * Registers the substeps that are reached from the HUD. Those that open a window hand it to Open
 * or let the window's own method do it, and those that press look among the rows for one that fits
 * the document. FindObjective serves both the claiming of missions and that of the chapter's
 * reward.
 */
using static Solvane.Game.Tutorials.GuidedAction;

namespace Solvane.Game.Tutorials;

/// <content>What the HUD leads to: missions, inbox, rewards of the day, the player and the alliance.</content>
public static partial class SubstepTable
{
    private static void RegisterHud()
    {
        // Waits for a known tab name and for the mission window, then uses the enum's number as
        // the position of the tab to point at.
        Add<SelectObjectivesTabSubstepClient>((tutorial, step, one) => new SubstepAction(tutorial, step)
        {
            Point = complete => Enum.TryParse(one.tab, out MissionPanel.PanelType tab)
                && FindRow<MissionPanel>() != null && PointAtTab((int)tab, complete),
        });
        // Several at once, where several wait.
        Press<ClaimChapterMissionsSubstepClient>(one => FindButton("collectMultiButton") ?? FindObjective(one.objective));
        Press<ClaimChapterRewardSubstepClient>(one => FindObjective(one.objective));
        Press<ClaimDailyObjectiveSubstepClient>(
            _ => FindRow<MissionRoutine>(row => row.CanClaim) is { } row ? Find(row.Transform, "button")?.Get<Button>() : null);

        Do<SetNotificationTabSubstepClient>(one => OpenInbox(one.tab));
        // Without a tab in the document this is the daily reward guide.
        Do<OpenDailyRewardPanelSubstepClient>(one => Open(UIController.Window(one.tab ?? nameof(DailyRewardGuidePanel))));
        Do<OpenAlliancePanelSubstepClient>(_ =>
        {
            AllianceRecommendedPanel.OnAllianceButtonClick();
            return true;
        });
        Do<OpenPlayerPanelSubstepClient>(_ => Run(Player.GetCurrentPlayer(), player => PlayerProfileCompact.Open(player)));
        Press<SelectPlayerProfileTabSubstepClient>(
            one => ButtonOf(FindRow<PlayerProfileCompactButton>(row => row.Type.ToString() == one.tab)));
        Press<PressPlayerRenameSubstepClient>(_ => FindButton("renameButton"));
    }

    /// <summary>
    /// A row whose collect button is hidden does not count, even if its subtype matches.
    /// </summary>
    private static Button? FindObjective(string? subtype) =>
        FindRow<ComponentMissionExpanded>(row =>
            row.GetObjective().subtype == subtype && row.collectButton.Object.ActiveInHierarchy)?.collectButton;

    private static bool OpenInbox(string? tab)
    {
        if (!Enum.TryParse(tab, out NotificationCategory category) || UIController.Window<NotificationsPanel>() is not { } inbox)
            return false;
        if (OpenWindow != inbox)
            Open(inbox);
        // Set on each call, so an inbox that is already open still changes to the wanted category.
        inbox.ActivateTab(category);
        return true;
    }
}
