/*
 * Lets the player leave the alliance, after a chain of checks and a question. The click looks up
 * the player and the member container, stops at a running rally, then waits for the member list;
 * its count goes to AskToLeave, which either tells why leaving is impossible or asks with the text
 * from DescribeLosses. Only the confirming button of that question reaches Leave, which sends the
 * task. The landmark check is static, so it works from the alliance's id without an open window.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Alliances;

/// <summary>The settings of the player's alliance, and the way out of it.</summary>
[LanguageKeys]
public sealed class AllianceSettingsMenuPanel : AllianceSettingPanel
{
    private const string Warning = "warning_text";
    private const string CantLeaveTitle = "alliance_cant_leave_title";
    private const string CantLeaveMessage = "alliance_cant_leave_message";
    private const string LeaveTitle = "alliance_leave_message_title";
    private const string LeaveMessage = "alliance_leave_check_message";
    private const string LeaveCachesMessage = "alliance_leave_caches_message";
    private const string MarchesMessage = "alliance_leave_marches";
    private const string LastWarning = "alliance_leave_last_warning";
    private const string LeadWarning = "alliance_leave_lead_warning";
    private const string LeftTitle = "alliance_left_title";
    private const string LeftMessage = "alliance_left_message";
    private const string Rallying = "cannot_leave_while_rallying_message";
    private const string HoldsLandmark = "alliance_disband_control_error";
    private const string MembersUnknown = "retry_request_error";

    [Wired] private Button leaveAllianceButton = null!;
    [Wired] private SceneObject leaveSpinner = null!;

    /// <summary>
    /// Bound to this panel; Leave sends its task through it, with the leave button and spinner.
    /// </summary>
    private readonly RequestButton request;

    public AllianceSettingsMenuPanel() => request = new RequestButton(this);

    /// <summary>An alliance that holds a silo or the capital cannot vanish with its last member.</summary>
    public static bool HoldsLandmarks(long allianceUid) => SecurableController.Get() is { } landmarks
        && (landmarks.GetSilos().Exists(silo => silo.GetAlliancePoints(allianceUid) > 0)
            || (landmarks.GetCapitalLandmark() is { } capital
                && SharedPlayerUtils.GetService<IAllianceService>()?.IsRealmLeaderLocationCapturedBy(capital, allianceUid) == true));

    /// <summary>The player is the last member, and has to stay.</summary>
    public static void TellOfLandmarks() => Tell(Warning, HoldsLandmark);

    private static void Tell(string title, string message) => Notices.Show(NotificationBoxStyle.Attention, title, message);

    private void OnLeaveAllianceButtonClick()
    {
        if (Player.GetCurrentPlayer() is not { } player
            || SharedAllianceUtils.GetAllianceContainer(player.GetAllianceUid()) is not { } container)
            return;
        // Tested before the member list is awaited, so a running rally is told of at once.
        if (SharedRallyUtils.IsRallyInProgress())
            Tell(Warning, Rallying);
        else
            this.Await(container.Members, members => AskToLeave(player, members?.Count ?? 0));
    }

    /// <summary>
    /// The order decides which message wins. With 0 members the list is unknown and nothing else is
    /// judged; with 5, a player without the leave permission is stopped; with 1, that permission is
    /// not asked for, but held landmarks stop the player.
    /// </summary>
    private void AskToLeave(Player player, int members)
    {
        // The player would be one of them.
        if (members == 0)
            Tell(Warning, MembersUnknown);
        else if (members > 1 && !Alliance.CheckPermission(player, Alliance.LeavePermission))
            Tell(CantLeaveTitle, CantLeaveMessage);
        else if (members == 1 && HoldsLandmarks(player.GetAllianceUid()))
            TellOfLandmarks();
        else
            Notices.Ask(GetText(LeaveTitle), DescribeLosses(player, members),
                NotificationButtonStyle.DefaultButtonCancel, NotificationButtonStyle.DefaultButtonOk, Leave);
    }

    /// <summary>What the player gives up, and what becomes of an alliance that loses its last member or its leader.</summary>
    private static string DescribeLosses(Player player, int members)
    {
        string losses = GetText(AlliancePanel.ClaimableCaches > 0 ? LeaveCachesMessage : LeaveMessage);
        // One march at the Interacting stage is enough to add the sentence, and several add it
        // only once.
        if (player.marches.Exists(march => march.Stage == MarchStage.Interacting))
            losses = $"{losses} {GetText(MarchesMessage)}";
        // Being last outweighs being leader: a leader alone gets LastWarning, a leader among 5
        // gets LeadWarning, and an ordinary member among 5 gets no extra line.
        string? fate = members == 1 ? LastWarning : SharedAllianceUtils.IsLeader(player) ? LeadWarning : null;
        return TitleUtils.WarnRuler(fate == null ? losses : $"{losses}\n{GetText(fate)}", player);
    }

    private void Leave()
    {
        // The farewell is attached before the task is sent, so that it is in place when the answer
        // comes.
        var task = new AllianceLeaveTask();
        task.WhenAgreed(() => Tell(LeftTitle, LeftMessage));
        request.Ask(task, leaveAllianceButton, leaveSpinner, tell: Errors.All);
    }
}
