namespace Solvane.Game.Events;

/// <summary>Tells on the player's desktop what comes while they are busy elsewhere, if they want messages of its kind.</summary>
[LanguageKeys]
public sealed class DesktopMessageListener(Component owner) : SystemEventListener(owner)
{
    private const string MotdTitle = "alliance_bulletin";
    private const string CacheTitle = "alliance_cache_received";

    /// <summary>All other kinds are named like the family and the source of their entry.</summary>
    private static readonly Dictionary<(NotificationType, NotificationSource), PushPreferenceType> renamed = new()
    {
        [(NotificationType.March, NotificationSource.InteractSecure)] = PushPreferenceType.MarchIntentSecure,
        [(NotificationType.March, NotificationSource.ReceivedJoinRally)] = PushPreferenceType.MarchRecievedJoinRally,
        [(NotificationType.Misc, NotificationSource.MarchNuked)] = PushPreferenceType.MiscMarchedNuked,
    };

    /// <summary>When the notices of the last minute have come.</summary>
    private static readonly Dictionary<(string Title, string Text), long> recent = [];

    public override void Start()
    {
        recent.Clear();
        Listen(hub => hub.NotificationEvent, OnNotificationEvent);
        Listen(hub => hub.ConversationEvent, OnConversationEvent);
        Listen(hub => hub.AllianceEvent, OnAllianceEvent);
        CoreGameSession.OnPlayerSceneInit(_ => DeviceReminders.PlanAll());
    }

    /// <summary>Whether the player wants to hear of such news.</summary>
    internal static bool IsWanted(Device device, BaseNotification news)
    {
        if (news is InviteSocialNotification { IsUnwanted: true })
            return false;
        (NotificationType, NotificationSource) kind = (news.NotificationType, news.source);
        if (kind == (NotificationType.Misc, NotificationSource.StationedUnitsDead))
            return device.IsPushPreferenceSet(PushPreferenceExtraType.StationUnitsDead);
        if (news is AttackedNotification { targetMarchId: not null })
            return device.IsPushPreferenceSet(PushPreferenceType.MarchAttackedMarch);
        return (renamed.TryGetValue(kind, out PushPreferenceType type)
            || Enum.TryParse($"{news.NotificationType}{news.source}", ignoreCase: true, out type))
            && device.IsPushPreferenceSet(type);
    }

    /// <summary>Shows a notice to whoever is elsewhere and wants to hear of such things.</summary>
    /// <param name="type">What it is about.</param>
    /// <param name="title">Its heading.</param>
    /// <param name="text">What there is to say.</param>
    /// <param name="isLasting">Whatever it says, the next one under this heading can wait for a minute.</param>
    internal static void Tell(PushPreferenceType type, string title, string text, bool isLasting = false)
    {
        if (FindDevice()?.IsPushPreferenceSet(type) == true)
            Show(title, text, isLasting);
    }

    /// <summary>
    /// Leaves out what was said within the last minute. Others can do the same over and over, such as sending one man after the other, and
    /// would fill the desktop of whoever works there.
    /// </summary>
    private static void Show(string title, string text, bool isLasting = false)
    {
        long now = TimerManager.GetServerTimeSeconds();
        foreach (var (notice, time) in recent)
        {
            if (now - time >= CommonTimeUtils.SecondsPerMinute)
                recent.Remove(notice);
        }

        if (recent.TryAdd((title, isLasting ? "" : text), now))
            Application.ShowNotice(title, text);
    }

    /// <summary>The device, if there is somebody to tell: whoever looks at the game sees it there.</summary>
    private static Device? FindDevice() =>
        !Application.IsInFront && Player.GetCurrentPlayer()?.GetActiveDevice() is { PushEnabled: true } device ? device : null;

    private static void OnNotificationEvent(object? sender, NotificationEventArgs args)
    {
        if (args is not SingleNotificationEventArgs { eventType: NotificationEventType.Added, notification: { } added }
            || FindDevice() is not { } device
            || GameClient.Session?.GetNotificationParser()?.Create(added) is not { } news || !IsWanted(device, news)
            // After a sleep of the computer nobody is on the way any more, and what came of it is told as well.
            || news is IncomingMarchMarchNotification { IsOver: true })
            return;
        if (NotificationComponentFactory.Describe(news) is { } words)
            Show(words.Title, words.Info);
    }

    private static void OnConversationEvent(object? sender, ConversationEventArgs args)
    {
        // Others may have come since.
        Message? message = args is ConversationMessageEventArgs heard ? heard.Message : args.Conversation?.messages.At(0);
        if (args is { EventType: ConversationEventType.New or ConversationEventType.Message, Conversation: { } conversation }
            && message?.Sender == conversation.Target
            && !Player.IsTargetBlocked(message.Sender))
            Tell(PushPreferenceType.MessageReceived, PlayerTexts.GetName(conversation.TargetName, conversation.Target),
                Label.Escape(message.Content), isLasting: IsStranger(conversation));
    }

    /// <summary>Somebody whom the player has never answered. They could write one short message after the other.</summary>
    private static bool IsStranger(Conversation conversation) =>
        !conversation.messages.Exists(message => Player.IsCurrentPlayer(message.Sender));

    private static void OnAllianceEvent(object? sender, AllianceEventArgs args)
    {
        switch (args)
        {
            case AllianceStringSettingEventArgs { EventType: AllianceEventType.SettingChanged, Setting: AllianceSetting.Motd } changed:
                Tell(PushPreferenceType.MotdUpdated, LanguageContext.GetText(MotdTitle), Label.Escape(changed.SettingValue ?? ""),
                    isLasting: true);
                break;
            case AllianceCacheEventArgs { EventType: AllianceEventType.CacheReceived } received:
                Tell(PushPreferenceType.CacheReceived, LanguageContext.GetText(CacheTitle),
                    LanguageContext.GetServerLanguageEntry(received.cache.Name) ?? "");
                break;
        }
    }
}
