namespace Solvane.Game.Alliances;

/// <summary>
/// An alliance that the player looks at. Its main button offers what is possible: to join it, to accept its invitation, to write to its
/// leader, or to make a pact with it.
/// <code>AllianceJoinPanel.Open(player.GetAllianceUid());</code>
/// </summary>
[LanguageKeys]
public sealed class AllianceJoinPanel : AllianceWindow, IPlayerPanel
{
    private const string JoinText = "alliance_button_join";
    private const string FullText = "alliance_button_full";
    private const string AcceptText = "alliance_button_accept_invite";
    private const string MessageText = "alliance_button_message_leader";
    private const string ApplyText = "alliance_button_apply";
    private const string WithdrawText = "alliance_button_withdraw";
    private const string Introduction = "introductory_message";
    private const string PactText = "alliance_button_make_pact";
    private const string PactTitle = "pact_list_notification_title";
    private const string PactMessage = "pact_list_notification_message";
    private const string ConfirmPact = "confirm_pact_button_label";
    private const string HasPact = "alliance_has_pact";

    [Wired] private Button joinButton = null!;
    [Wired] private Label joinButtonText = null!;
    [Wired] private SceneObject joinButtonSpinner = null!;
    [Wired] private Image joinButtonPactIcon = null!;
    [Wired] private LitePanel maxPactsLitePanel = null!;
    [Wired] private Button applyButton = null!;
    [Wired] private Label applyButtonText = null!;
    [Wired] private SceneObject applyButtonSpinner = null!;

    private readonly RequestButton request;
    private readonly RequestButton application;
    private Action? offered;

    public AllianceJoinPanel() => (request, application) = (new RequestButton(this), new RequestButton(this));

    protected override string NameFormat => "{0} ({1})";

    private static bool HasRoomForPact(Alliance own) => own.napAlliances.Count < PlayerUtils.GetNapAllianceLimit();

    /// <summary>Shows an alliance over the open window. The player's own has a window of its own.</summary>
    public static void Open(long allianceUid)
    {
        AllianceWindow? window = Player.GetCurrentPlayer()?.GetAllianceUid() == allianceUid
            ? UIController.Window<AllianceInformationPanel>()
            : UIController.Window<AllianceJoinPanel>();
        window?.SetAlliance(allianceUid);
        ActivityManager.Show(window, false);
    }

    void IPlayerPanel.SetPlayer(Player player) => SetAlliance(player.GetAllianceUid());

    protected override void ShowUnknown()
    {
        base.ShowUnknown();
        request.Forget();
        application.Forget();
        Offer(new Choice(JoinText));
        applyButton.Object.SetActive(false);
    }

    protected override void ShowDetails(Alliance shown)
    {
        base.ShowDetails(shown);
        ShowChoice();
    }

    protected override void OnAllianceEvent(AllianceEventArgs args)
    {
        base.OnAllianceEvent(args);
        // A pact or an invitation changes what is possible, although it is the player's alliance that has changed.
        ShowChoice();
    }

    private void ShowChoice()
    {
        if (!request.IsPending && Alliance is { } shown && Player.GetCurrentPlayer() is { } player)
            Offer(Choose(shown, player));
        ShowApplication();
    }

    /// <summary>A player without an invitation can ask for one, and take the question back.</summary>
    private void ShowApplication()
    {
        if (application.IsPending || Alliance is not { } shown)
            return;
        // Whoever has joined another alliance since is no longer asking.
        bool isAsking = shown.Applied && Player.GetCurrentPlayer()?.HasAlliance() != true;
        applyButton.Object.SetActive(isAsking || new AllianceApplyTask(shown).Validate());
        applyButtonText.Text = LanguageContext.GetText(isAsking ? WithdrawText : ApplyText);
    }

    private void OnApplyButtonClick()
    {
        if (Alliance is not { } shown)
            return;
        BaseTask task = shown.Applied ? new AllianceWithdrawTask(shown) : new AllianceApplyTask(shown);
        application.Run(task, applyButton, applyButtonSpinner, ShowApplication, _ => OnRefused());
    }

    /// <summary>What was offered is no longer possible, so the alliance has changed, or is no more.</summary>
    private void OnRefused()
    {
        ShowChoice();
        LookAgain();
    }

    private Choice Choose(Alliance shown, Player player)
    {
        if (player.NetworkAlliance is { } own && Alliance.CheckPermission(player, Alliance.EditPermission))
        {
            bool isPossible = own.GetUniqueId() != shown.GetUniqueId() && !own.HasNapAlliance(shown.GetUniqueId());
            return new Choice(PactText, isPossible ? MakePact : null) { IsPact = true,
                IsDimmed = !HasRoomForPact(own), Obstacle = LanguageContext.GetText(HasPact) };
        }

        if (shown.NetworkMaxMemberCount > 0 && shown.NetworkMemberCount >= shown.NetworkMaxMemberCount)
            return new Choice(FullText);
        string? obstacle = AllianceJoinErrors.Get(AllianceJoinTask.Validation(shown));
        if (player.HasAlliance())
            return new Choice(JoinText) { Obstacle = obstacle };
        bool isHere = player.GetHomeRealmUid() < 1 || shown.RealmUid < 1 || player.GetHomeRealmUid() == shown.RealmUid;
        return shown.Status switch
        {
            AllianceStatus.Closed => new Choice(JoinText) { Obstacle = obstacle },
            AllianceStatus.InviteOnly when shown.InvitedPlayer =>
                new Choice(AcceptText, isHere ? AcceptInvitation : null) { Obstacle = obstacle },
            AllianceStatus.InviteOnly when ChatUtils.FindObstacle() is { } tooLow => new Choice(MessageText) { Obstacle = tooLow },
            AllianceStatus.InviteOnly => new Choice(MessageText, MessageLeader),
            _ => new Choice(JoinText, isHere ? Join : null) { Obstacle = obstacle },
        };
    }

    private void Offer(Choice choice)
    {
        offered = choice.Act;
        joinButtonText.Text = LanguageContext.GetText(choice.Text);
        joinButtonPactIcon.Object.SetActive(choice.IsPact);
        joinButtonPactIcon.Colour = choice.Act == null || choice.IsDimmed ? TextUtils.inactiveColor : Colour.White;
        ButtonUtils.ChangeButtonType(
            choice.Act == null ? ButtonType.Disabled : choice.IsDimmed ? ButtonType.DisabledActive : ButtonType.PrimaryActive, joinButton);
        OffNote.Set(joinButton, choice.Obstacle);
    }

    private void OnJoinButtonClick() => offered?.Invoke();

    private void Join() => Join(AllianceRecommendedPanel.EndSearch);

    private void AcceptInvitation() => Join(() =>
    {
        if (IsActiveAndEnabled)
            ActivityManager.CloseWindows(true);
        else
            AllianceRecommendedPanel.EndSearch();
    });

    private void Join(Action onJoined)
    {
        var task = new AllianceJoinTask(Alliance);
        // The player may have gone back to the other alliances by then.
        task.WhenAgreed(onJoined);
        // The task itself tells what the server has against it.
        request.Ask(task, joinButton, joinButtonSpinner, onFailure: _ => OnRefused(), tell: Errors.None);
    }

    private void MessageLeader() => FindLeader(ActivityManager.WhileHere<Player>(
        leader => ChatUtils.BeginConversation(this, leader, LanguageContext.GetText(Introduction))));

    private void MakePact()
    {
        if (Alliance is not { } partner || Player.GetCurrentPlayer()?.NetworkAlliance is not { } own)
            return;
        if (!HasRoomForPact(own))
        {
            maxPactsLitePanel.Object.SetActive(true);
            return;
        }

        string tag = Label.Escape($"[{partner.Tag}]");
        Notices.Ask(
            LanguageContext.GetText(PactTitle, tag),
            LanguageContext.GetText(PactMessage, tag),
            NotificationButtonStyle.DefaultButtonCancel,
            new NotificationButtonStyle(ConfirmPact),
            () => this.Try(new AllianceNapAddTask(partner))).Until(() => offered != MakePact);
    }

    /// <summary>What the main button says and does.</summary>
    /// <param name="Text">Its language key.</param>
    /// <param name="Act">Null when it cannot be done.</param>
    private sealed record Choice(string Text, Action? Act = null)
    {
        public bool IsPact { get; init; }

        /// <summary>Why it cannot be done, in the player's language.</summary>
        public string? Obstacle { get; init; }

        /// <summary>Whether the button looks switched off; a touch tells why.</summary>
        public bool IsDimmed { get; init; }
    }
}
