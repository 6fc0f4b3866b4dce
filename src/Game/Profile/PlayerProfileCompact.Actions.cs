/*
 * Decides which buttons the card offers, lays them out and carries out blocking, inviting and
 * reporting. ShowButtons takes the button types for the current ProfileType, FindAction turns each
 * into a ProfileAction with its text, callback and obstacle, and Fill places them and returns the
 * lines used, from which the card gets its height. TargetPlayer and ProfileType must be set
 * before, which PlayerLoaded sees to. Blocking and inviting send a task and draw the buttons again
 * at once; FollowRefusal draws them once more if the server refuses.
 */
using static Solvane.Game.Profile.ProfileButtonType;

namespace Solvane.Game.Profile;

/// <content>What one can do with the player.</content>
[LanguageKeys]
public sealed partial class PlayerProfileCompact
{
    private const string InviteText = "invite_to_alliance";
    /// <summary>
    /// Used for each player who can be invited now, also for the first time, not only after an
    /// earlier invitation.
    /// </summary>
    private const string InviteAgainText = "player_profile_invite_to_alliance";
    private const string InviteSent = "player_profile_invite_sent";
    private const string InviteSentMessage = "player_profile_invite_sent_message";
    private const string InviteDeclined = "notification_decline_invite_alliance_info";
    private const string AllianceFull = "alliance_button_full";
    private const string BlockPlayerTitle = "player_profile_block_player_title";
    private const string BlockPlayerMessage = "player_profile_block_player_message";
    private const string BlockPlayerConfirmTitle = "player_profile_block_player_confirm_title";
    private const string BlockPlayerConfirmMessage = "player_profile_block_player_confirm_message";
    private const string AlreadyBlocked = "chat_blocked_message_description";
    private const string BlockedListFull = "player_profile_blocked_list_full";

    private const int ButtonsInLine = 2;
    private const int MostButtonsInLine = 3;
    private const float LineWidth = 936;

    private static readonly ProfileButtonType[] unfriendly = [ProfileButtonType.Report, Block];

    /// <summary>
    /// ShowButtons looks up ProfileType here without a fallback, so a new profile type needs an
    /// entry or the lookup throws. Both neutral types offer the invitation; FindInvitation makes
    /// the difference between them.
    /// </summary>
    private static readonly Dictionary<PlayerProfileType, ProfileButtonType[]> friendly = new()
    {
        [PlayerProfileType.Ally] = [ProfileButtonType.Profile, SendMessage, Trade, Reinforce],
        [PlayerProfileType.Enemy] = [ProfileButtonType.Profile, SendMessage, ViewAlliance],
        [PlayerProfileType.NeutralCanInvite] = [ProfileButtonType.Profile, SendMessage, InviteToAlliance],
        [PlayerProfileType.NeutralCannotInvite] = [ProfileButtonType.Profile, SendMessage, InviteToAlliance],
        [PlayerProfileType.Self] = [ProfileButtonType.Profile],
    };

    [Wired] private UIRect buttonRows = null!;
    [Wired] private UIRect unfriendlyRows = null!;
    [Wired] private PlayerProfileCompactButton buttonTemplate = null!;

    private readonly RowList<PlayerProfileCompactButton, ProfileAction> buttons = new();
    private readonly RowList<PlayerProfileCompactButton, ProfileAction> unfriendlyButtons = new();

    private static string Text(string key, params object?[] arguments) => LanguageContext.GetText(key, arguments);

    private void ShowButtons()
    {
        Player player = TargetPlayer!;
        // The two groups have grids of their own, so their lines are counted apart and added. An
        // enemy has three buttons in one line and two in another, which makes 2. One's own card
        // passes an empty list for the second group, which adds 0.
        int lines = Fill(buttons, buttonRows, friendly[ProfileType], player)
            + Fill(unfriendlyButtons, unfriendlyRows, ProfileType == PlayerProfileType.Self ? [] : unfriendly, player);
        UpdatePanelSize(lines);
    }

    private int Fill(RowList<PlayerProfileCompactButton, ProfileAction> rows, UIRect parent, ProfileButtonType[] types, Player player)
    {
        // FindAction gives null where an action is not to be had, and OfType drops it, so count
        // may be smaller than the number of types.
        int count = rows.Fill(parent, buttonTemplate,
            types.Select(type => FindAction(type, player)).OfType<ProfileAction>(), (row, one) => row.Init(one));
        if (count == 0)
            return 0;
        // A line is filled, however few there are.
        var grid = parent.Object.Get<GridLayout>()!;
        // Up to three buttons share one line; from four on they stand in pairs. Three give 3
        // columns, four give 2.
        grid.Count = count > MostButtonsInLine ? ButtonsInLine : count;
        // The cells and the gaps between them must add up to LineWidth, and there is one gap fewer
        // than cells. With 3 columns and a spacing of 12, say, a cell is (936 + 12) / 3 - 12 = 304
        // wide, and 3 * 304 + 2 * 12 is 936 again.
        grid.CellSize = grid.CellSize with { X = ((LineWidth + grid.Spacing.X) / grid.Count) - grid.Spacing.X };
        // Division rounded up, so that a line begun counts as a whole one: 3 buttons in 3 columns
        // give 5 / 3 = 1, 4 in 2 columns give 5 / 2 = 2.
        return (count + grid.Count - 1) / grid.Count;
    }

    /// <summary>Null for what there is no window for.</summary>
    private ProfileAction? FindAction(ProfileButtonType type, Player player) => type switch
    {
        ProfileButtonType.Profile => Opening(type, "player_profile", nameof(PlayerProfileExpanded), player),
        SendMessage => AllyActions.Write(this, player),
        ViewAlliance => Opening(type, "view_player_alliance", PlayerWindows.Alliance, player),
        ProfileButtonType.Report => new(type, Text("report_player"), () => Report(player)),
        Trade => AllyActions.SendGoods(this, player),
        Reinforce => AllyActions.SendTroops(this, player),
        Block => new(type, Text("block_player"), AskToBlock, FindBlockObstacle(player)),
        InviteToAlliance => FindInvitation(player),
        _ => null,
    };

    private static ProfileAction Opening(ProfileButtonType type, string textKey, string window, Player player) =>
        new(type, Text(textKey), () => PlayerWindows.Open(window, player, PanelType.Window, animate: false));

    /// <summary>
    /// Null lets the button work. Whoever is blocked already reads that first, even when the list
    /// is full as well.
    /// </summary>
    private static string? FindBlockObstacle(Player player) =>
        Player.IsTargetBlocked(player.UniqueId) ? Text(AlreadyBlocked)
        : Player.GetCurrentPlayer()!.blockedPlayers.Count >= SharedPlayerUtils.GetBlockedPlayerLimit(0) ? Text(BlockedListFull)
        : null;

    /// <summary>
    /// The first obstacle that applies wins: a full alliance, then another realm, then an
    /// invitation still open. An obstacle of null leaves the button working, a text greys it and is
    /// shown as a hint on a touch, and an empty one greys it where the button's own text says
    /// enough.
    /// </summary>
    private ProfileAction FindInvitation(Player player)
    {
        var invitation = new ProfileAction(InviteToAlliance, Text(InviteText), Invite);
        // Players who may not invite read why when they try.
        if (ProfileType != PlayerProfileType.NeutralCanInvite || Player.GetCurrentPlayer()?.NetworkAlliance is not { } alliance)
            return invitation;
        // Some have room for more members than can be invited at a time.
        if (alliance.NetworkMemberCount >= Math.Max(SharedAllianceUtils.GetAllianceInviteLimit(), alliance.NetworkMaxMemberCount))
            return invitation with { Text = Text(AllianceFull), Obstacle = "" };
        // Compared with the home realm, not with the one the player is in at the moment.
        if (player.GetHomeRealmUid() != alliance.RealmUid)
            return invitation with { Obstacle = Text(AllyActions.OtherRealm) };
        // An expired invitation counts as none. One that still runs keeps the button grey: if it
        // was declined, the hint says so with the player's name, otherwise "Invite sent" on the
        // button has to do.
        return alliance.GetInvite(player) is { } sent && !sent.IsExpired()
            ? invitation with { Text = Text(InviteSent), Obstacle = sent.IsDeclined() ? Text(InviteDeclined, PlayerTexts.GetName(player)) : "" }
            : invitation with { Text = Text(InviteAgainText) };
    }

    /// <summary>
    /// The message that led to the card goes along; it is null where the card was opened without
    /// one.
    /// </summary>
    private void Report(Player player) => UIController.Show<ReportPlayerPanel>(window => window.Init(player, said), PanelType.Popup);

    private void AskToBlock() => Notices.Ask(BlockPlayerTitle, BlockPlayerMessage, BlockPlayer, PlayerTexts.GetName(TargetPlayer!));

    private void BlockPlayer()
    {
        // Held in a local, because the answer may come when the card shows somebody else, and the
        // toast must name the player who was blocked.
        Player player = TargetPlayer!;
        var task = new PlayerBlockTask(player.UniqueId, player.Name, player.PlayerIcon);
        task.WhenAgreed(() =>
            GenericToastPanel.Answer(ToastStyle.Neutral, BlockPlayerConfirmTitle, BlockPlayerConfirmMessage, PlayerTexts.GetName(player)));
        FollowRefusal(task, player);
        // Drawn again so that FindBlockObstacle is asked anew after the task has been started.
        if (this.Try(task))
            ShowButtons();
    }

    /// <summary>
    /// Also runs for players who may not invite, since FindInvitation leaves their button working.
    /// The alliance may then be null, and Validation is asked for the reason that ReportError
    /// shows.
    /// </summary>
    private void Invite()
    {
        Player player = TargetPlayer!;
        Alliance? alliance = Player.GetCurrentPlayer()?.NetworkAlliance;
        var task = new AllianceInviteTask(player, alliance);
        task.RequestReceivedEvent.Add(
            (_, _) => GenericToastPanel.Answer(ToastStyle.Success, InviteSent, InviteSentMessage, PlayerTexts.GetName(player)));
        FollowRefusal(task, player);
        if (!this.Try(task, () => AllianceInviteErrors.ReportError(AllianceInviteTask.Validation(player, alliance, checkDeclined: true))))
            return;
        ShowButtons();
    }

    /// <summary>What the server refuses can be tried again.</summary>
    private void FollowRefusal(BaseTask task, Player player) => task.RequestFailedEvent.Add((_, _) =>
    {
        // The refusal may come after the card is gone, closed or turned to another player. The ids
        // are compared, not the objects, because PlayerLoaded replaces TargetPlayer with each
        // newer record.
        if (!this.IsGone() && IsActiveAndEnabled && TargetPlayer?.UniqueId == player.UniqueId)
            ShowButtons();
    });
}
