/*
 * Turns events into toasts, and invitations to an alliance into a popup. Start hooks one handler
 * to each of five sources: scene start, alliance, notification, rally and chat events. The
 * handlers are static and keep nothing themselves; what has to be remembered, such as UntoldHelps
 * or InvitedPlayer, stands in the data of the request or the alliance. Chat alerts also go to the
 * desktop through DesktopMessageListener. An invitation that comes while another is on screen
 * waits in ActivityQueue and is checked again before it shows.
 */
using Solvane.Game.Tutorials;
using static Solvane.GameModel.Tasks.AllianceJoinTask.ValidationResult;

namespace Solvane.Game.Events;

/// <summary>Tells what allies do for each other, and hands over invitations.</summary>
[LanguageKeys]
public sealed class AllianceEventListener(Component owner) : SystemEventListener(owner)
{
    private const string OutpostTitle = "notification_outpost_created_alliance_title";
    private const string OutpostInfo = "notification_outpost_created_alliance_info";
    private const string DeclinedTitle = "notification_social_decline_title";
    private const string DeclinedInfo = "notification_social_decline_info";
    private const string AppliedTitle = "alliance_application_toast_title";
    private const string AppliedInfo = "alliance_application_toast_info";
    private const string UpgradeTitle = "notification_ally_upgrade_alliance_title";
    private const string UpgradeInfo = "notification_ally_upgrade_alliance_info";
    private const string CacheTitle = "alliance_cache_received";
    private const string CachesToCollect = "caches_to_collect";
    private const string CachesOpened = "alliance_caches_opened";
    private const string GoodsTitle = "delivery_received";
    private const string GoodsInfo = "notification_received_delivery_march_info";
    private const string ReinforcedTitle = "notification_received_assist_march_title";
    private const string RallyJoinedTitle = "notification_received_join_rally_deployment_title";
    private const string RallyStartedTitle = "notification_rally_started_title";
    private const string RallyMissed = "notification_rally_missed";

    private const int SecondsOfCalls = 10 * CommonTimeUtils.SecondsPerMinute;

    public override void Start()
    {
        Listen(GameClient.Session?.SceneInitEvent, OnSceneInit);
        Listen(hub => hub.AllianceEvent, OnAllianceEvent);
        Listen(hub => hub.NotificationEvent, OnNotificationEvent);
        Listen(hub => hub.RallyEvent, OnRallyEvent);
        Listen(CoreGameSession.Current?.NetProcessor.ChatEvents, OnChatEvent);
    }

    /// <summary>Tells of what allies have sent while the player was away. Goods stand in the inbox.</summary>
    private static void OnSceneInit(object? sender, EventArgs? args)
    {
        if (Player.GetCurrentPlayer() is not { NetworkAlliance: { } alliance } player)
            return;
        // Equal ones have become a stack, which may not know who sent them.
        if (player.caches.Exists(cache => cache.CreatedTime > player.lastSessionEndTs && !cache.IsExpired()))
            GenericToastPanel.Tell(ToastStyle.Success, CacheTitle, CachesToCollect, player.GetClaimableCaches());
        // FindAll returns a list of its own, so RemoveHelpRequest can take requests out of the
        // alliance while this loop runs.
        foreach (AllianceHelpRequest request in alliance.helpRequests.FindAll(one =>
            one.Player == player.UniqueId && one.UntoldHelps > 0))
        {
            // Counts from the end of the helpers: with A, B, C and 2 untold it takes B and C. The
            // array is filled here, before the count goes back to 0, so the toast does not depend
            // on when its callback runs.
            AllianceHelp[] untold = [.. request.helpers.TakeLast(request.UntoldHelps)];
            ToastAreaPanel.Show<HelpReceivedToastPanel>(toast => Array.ForEach(untold, help => toast.Init(help.PlayerName, request)));
            // Otherwise the next scene start would tell of the same helps again.
            request.UntoldHelps = 0;
            // A complete request is removed only now, after its last helps have been told.
            if (AbstractComponentAllianceAssist.IsComplete(request))
                alliance.RemoveHelpRequest(request.Id);
        }
    }

    private static void OnAllianceEvent(object? sender, AllianceEventArgs args)
    {
        // A case needs both the class of the arguments and the event type to fit. Whatever fits
        // none of them is passed over in silence.
        switch (args)
        {
            case { EventType: AllianceEventType.Create }:
                // A player who leads others wants a name of their own.
                UIController.Part<TutorialController>()?.tutorial22CharacterNamePanel?.ShowTutorialBasePanel();
                break;
            case AllianceHelpRequestEventArgs { EventType: AllianceEventType.HelpRequested, request: not null } asked:
                OnHelpRequested(asked, asked.request);
                break;
            // Here helpPlayerUid is whoever asked, while playerUid and playerName belong to
            // whoever helped. Only the one who asked is told, and not of a help by themselves.
            case AlliancePlayerHelpRequestEventArgs { EventType: AllianceEventType.HelpResponseReceived, request: not null } help
                when Player.IsCurrentPlayer(help.helpPlayerUid) && help.playerUid != help.helpPlayerUid:
                ToastAreaPanel.Show<HelpReceivedToastPanel>(toast => toast.Init(help.playerName, help.request));
                break;
            case AllianceCacheEventArgs { EventType: AllianceEventType.CacheReceived } received:
                ToastAreaPanel.Show<CacheReceivedToastPanel>(toast => toast.Init(received.cache));
                break;
            // No toast while the caches panel is open, and none without rewards. A panel that is
            // not found counts as closed, since null != true.
            case AllianceCacheCollectResultEventArgs { HasRewards: true, result: { } opened }
                when UIController.GetUIController()?.Windows.Known<AllianceCachesPanel>()?.IsActiveAndEnabled != true:
                ToastAreaPanel.Show<ClaimRewardToastPanel>(toast => toast.Init(RewardLines.Of(opened.rewards), CachesOpened));
                break;
            // Only applications that stand in Waiting are told. The toast needs the applicant's
            // name, so it is left to WhenKnown.
            case AllianceApplicationEventArgs { applicationEventType: AllianceApplicationEventType.Submitted,
                allianceApplication: { } application }
                when AllianceApplicationsPanel.Waiting.Contains(application):
                Player.GetContainer(application.Sender)?.Player.WhenKnown(
                    player => GenericToastPanel.Mention(ToastStyle.Neutral, AppliedTitle, AppliedInfo, PlayerTexts.GetName(player)));
                break;
        }
    }

    private static void OnNotificationEvent(object? sender, NotificationEventArgs args)
    {
        if (args is not SingleNotificationEventArgs { eventType: NotificationEventType.Added, notification: { } news })
            return;
        // Family and source are matched as a pair, and a pair without a case shows nothing.
        switch (NotificationTypeConverter.Get(news.subtype), news.GetSource())
        {
            case (NotificationType.Social, NotificationSource.Invite):
                OnInvited(new InviteSocialNotification(news));
                break;
            case (NotificationType.Social, NotificationSource.DeclineInvite):
                // A name that players chose passes through Label.Escape before it enters the
                // toast, and a missing one becomes an empty text.
                string? name = new SocialNotification(news).allianceName;
                GenericToastPanel.Tell(ToastStyle.Neutral, DeclinedTitle, DeclinedInfo, Label.Escape(name ?? ""));
                break;
            case (NotificationType.Alliance, NotificationSource.OutpostCreated):
                var outpost = new OutpostCreatedAllianceNotification(news);
                string? kind = LanguageContextHelper.GetStructureNameFromMold(outpost.structureSubtype);
                Mention(OutpostTitle, OutpostInfo, outpost, kind, outpost.destinationX, outpost.destinationY);
                break;
            case (NotificationType.Alliance, NotificationSource.AllyUpgrade):
                // Two people are left out: the target here, and whoever did the deed in Mention,
                // which compares playerUid.
                var upgrade = new AllyUpgradeAllianceNotification(news);
                // Its owner is told in other words.
                if (!Player.IsCurrentPlayer(upgrade.targetUid))
                    Mention(UpgradeTitle, UpgradeInfo, upgrade, Player.GetDisplayName(upgrade.targetName), upgrade.cityX, upgrade.cityY);
                break;
            case (NotificationType.March, NotificationSource.ReceivedDelivery):
                GenericToastPanel.Mention(ToastStyle.Success, GoodsTitle, GoodsInfo, GetSender(news));
                break;
            case (NotificationType.March, NotificationSource.ReceivedAssist):
                GenericToastPanel.Mention(ToastStyle.Success, ReinforcedTitle, null, GetSender(news));
                break;
            case (NotificationType.March, NotificationSource.ReceivedJoinRally):
                GenericToastPanel.Mention(ToastStyle.Success, RallyJoinedTitle, null, GetSender(news));
                break;
        }
    }

    /// <summary>
    /// An alert also reaches whoever looks at something else than the chat, and so does news that all allies have to fear. Those who are
    /// away get an alert as a letter.
    /// </summary>
    internal static void OnChatEvent(object? sender, NetworkChatEventArgs args)
    {
        ChatMold line = args.chat;
        // A System line warns only if it comes from the channel of the player's own alliance and
        // reads as an alarm. Age matters for calls alone: one sent 599 seconds ago still warns,
        // one sent 600 seconds ago does not.
        if (line.display == (int)ChatDisplayType.System)
        {
            // What the whole region is warned of need not concern the player.
            if (args.channelUid == Player.GetCurrentPlayer()?.NetworkAlliance?.Channel
                && SystemStory.Read(line.content ?? "") is { IsAlarm: true } news
                // After a sleep of the computer the troops that it warns of may be long gone.
                && (!news.IsCall || TimerManager.GetServerTimeSeconds() - line.sent_ts < SecondsOfCalls))
                Warn(PushPreferenceType.MarchIncomingMarch, LanguageContext.GetText(news.TitleKey), news.Text);
        }
        else if (line.display == (int)ChatDisplayType.Alert && !Player.IsCurrentPlayer(line.sender) && !Player.IsTargetBlocked(line.sender))
        {
            // What a player wrote is escaped here, because Warn passes its text on as it is.
            Warn(PushPreferenceType.MessageReceived, PlayerTexts.GetName(line.sender_name, line.sender), Label.Escape(line.content ?? ""));
        }
    }

    /// <summary>
    /// The toast has no condition. The desktop notice comes up only if the game is not in front,
    /// the device wants messages of this kind, and the same title and text were not shown there
    /// within the last minute.
    /// </summary>
    private static void Warn(PushPreferenceType kind, string title, string text)
    {
        GenericToastPanel.ShowToast(title, text, ToastStyle.Alert);
        DesktopMessageListener.Tell(kind, title, text);
    }

    /// <summary>Troops that are still on their way to a rally when it leaves would turn around only where it was.</summary>
    private static void OnRallyEvent(object? sender, RallyEventArgs args)
    {
        // A march fits when its goal is the point that the rally started from: a rally leaving
        // (120, 45) matches the player's march that is still heading for (120, 45) to join it.
        // Exists leads to one toast however many marches fit, and == true makes a missing player
        // mean no toast.
        if (args is { eventType: RallyEventType.Started, rally: { } rally } && rally.GetMarch() is { } left
            && Player.GetCurrentPlayer()?.marches.Exists(one => one is { Intent: MarchIntent.JoinRally, Stage: MarchStage.Marching }
                && (one.DestinationX, one.DestinationY) == (left.StartX, left.StartY)) == true)
            GenericToastPanel.Tell(ToastStyle.Neutral, RallyStartedTitle, RallyMissed);
    }

    private static string GetSender(Notification news) => PlayerTexts.GetName(new MarchNotification(news).ownerName);

    /// <summary>Nobody needs to hear of their own deeds.</summary>
    private static void Mention(string title, string info, AllianceNotification news, string? what, long x, long y)
    {
        if (Player.IsCurrentPlayer(news.playerUid))
            return;
        // The texts get the name, the subject, x and y in this order, so the info entries of
        // outposts and upgrades must number their places alike.
        GenericToastPanel.Mention(ToastStyle.Neutral, title, info, PlayerTexts.GetName(news.playerName), Label.Escape(what ?? ""), x, y);
    }

    /// <summary>
    /// Without a container for the alliance nothing happens. Otherwise the work is left to
    /// WhenKnown, as the window needs the alliance itself and not only its id.
    /// </summary>
    private static void OnInvited(InviteSocialNotification news) =>
        SharedAllianceUtils.GetAllianceContainer(news.allianceUid)?.Alliance.WhenKnown(alliance =>
    {
        // What was known of the alliance may be older than its invitation.
        alliance.InvitedPlayer = true;
        // Comes after the flag is set, so an unwanted invitation is still recorded and only its
        // window is left out.
        if (news.IsUnwanted)
            return;
        // Nobody is to accept another invitation than the one they were reading.
        if (UIController.Window<AllianceInvitePopupPanel>()?.IsActiveAndEnabled == true)
            ShowInvitationLater(alliance);
        else
            ShowInvitation(alliance);
    });

    /// <summary>Whoever has just accepted another one has no use for it.</summary>
    private static void ShowInvitationLater(Alliance alliance) => ActivityQueue.ShowActivityQueued(() =>
        alliance.InvitedPlayer
        && AllianceJoinTask.Validation(alliance) is not (AlreadyInAnAlliance or AllianceJoinInProgress)
        && ShowInvitation(alliance));

    /// <summary>
    /// Answers whether the window was shown. During the tutorial it opens nothing: OnInvited
    /// ignores the answer, so such an invitation remains only as InvitedPlayer, while ActivityQueue
    /// is given false.
    /// </summary>
    private static bool ShowInvitation(Alliance alliance) =>
        !UIController.IsTutorialInProgress() && UIController.Show<AllianceInvitePopupPanel>(
            window => window.Init(alliance), PanelType.Popup);

    private static void OnHelpRequested(AllianceHelpRequestEventArgs asked, AllianceHelpRequest request)
    {
        // The message stays null if there are no words for the request, and then no toast appears.
        // Boost arguments take the first arm even if their type is neither Structure nor Research,
        // so they never reach the test for "item".
        string? message = asked switch
        {
            AllianceBoostHelpRequestEventArgs boost => boost.boostable?.GetBoostType() switch
            {
                BoostType.Structure =>
                    Describe("unit_bonus_construction_name", LanguageContextHelper.GetStructureNameFromMold(request.TargetSubtype)),
                BoostType.Research => Describe("research_text", LanguageContextHelper.GetResearchNameFromMold(request.TargetSubtype)),
                _ => null,
            },
            _ when request.subtype == "item" => LanguageContext.GetText(
                "alliance_item_request_header", request.Limit, LanguageContextHelper.GetItemNameFromMold(request.TargetSubtype)),
            _ => null,
        };
        if (message != null)
            GenericToastPanel.ShowToast(LanguageContext.GetText(AllianceHelpRequestExtensions.AskedTitle), message,
                ToastStyle.Neutral, isActionResponse: true);
    }

    /// <summary>
    /// Joins two entries: kindKey gives the word for the kind, which goes into
    /// alliance_toast_header together with the name.
    /// </summary>
    private static string Describe(string kindKey, string? name) =>
        LanguageContext.GetText("alliance_toast_header", LanguageContext.GetText(kindKey), name);
}
