using static Solvane.GameModel.Notifications.NotificationSource;

namespace Solvane.Game.Events;

/// <summary>
/// Tells what marches have found on their way, and what becomes of the player's troops, hero, city and rank by others or by time.
/// </summary>
public sealed class ToastEventHandler(Component owner) : SystemEventListener(owner)
{
    public override void Start()
    {
        Listen(hub => hub.MarchRewardEvent, OnMarchNotificationEvent);
        Listen(hub => hub.NotificationEvent, OnNotificationEvent);
    }

    private static void OnMarchNotificationEvent(object? sender, MarchRewardEventArgs args)
    {
        switch (args.type)
        {
            case MarchRewardEventType.GatherReward:
                ToastAreaPanel.Show<GatherRewardFoundToastPanel>(toast => toast.Init(args.reward, args.isHeroReward));
                break;
            case MarchRewardEventType.DestructionReward:
                ToastAreaPanel.Show<OutpostDestructionRewardFoundToastPanel>(toast => toast.Init(args.reward));
                break;
        }
    }

    private static void OnNotificationEvent(object? sender, NotificationEventArgs args)
    {
        if (args is SingleNotificationEventArgs { eventType: NotificationEventType.Added, notification: { } added }
            && GameClient.Session?.GetNotificationParser()?.Create(added) is { } news
            && ChooseStyle(news) is { } style
            && NotificationComponentFactory.Describe(news) is { } words)
            GenericToastPanel.ShowNews(words.Title, words.Info, style);
    }

    /// <summary>For what others or time have changed, and what shows nowhere but in the inbox; null for all other news.</summary>
    private static ToastStyle? ChooseStyle(BaseNotification news) => news switch
    {
        // The alliance's log tells of all members; the player's own inbox of what concerns the player.
        { NotificationType: NotificationType.Alliance } => null,
        // There is an alarm for those who come for the player.
        IncomingMarchMarchNotification march => march.IsOver || Player.IsCurrentPlayer(march.targetPlayerUid) ? null : ToastStyle.Alert,
        StationedUnitsDeadMiscNotification lent => lent.GetTotalDeadUnits() > 0 ? ToastStyle.Alert : ToastStyle.Success,
        // A burden is bad news, and so is the loss of the capital.
        TitleGrantedMiscNotification title => TitleUtils.FindBurden(title.titleSubtype) == null ? ToastStyle.Success : ToastStyle.Alert,
        TitleRevokedMiscNotification title => TitleUtils.FindBurden(title.titleSubtype) != null ? ToastStyle.Success
            : TitleUtils.IsRulers(title.titleSubtype) ? ToastStyle.Alert
            : ToastStyle.Neutral,
        EventRewardsNotification => ToastStyle.Success,
        // Whoever has fought in a rally knows that it is over.
        InteractFailedMarchNotification { source: JoinRallyReturning, error: Error.None } => null,
        { source: Scouted or HeroExecuted or CityNuked or MarchNuked } => ToastStyle.Alert,
        {
            source: InteractScout or HeroReleased or HeroReturned or HeroRevived
                or AllyRescue or AllyUpgrade or Promote or Leader
        } => ToastStyle.Success,
        {
            source: InteractFailed or Recall or JoinRallyReturning or StationReturning
                or AssistDeparted or InteractContest or InteractSecure
                or CityDemolished or Demote
        } => ToastStyle.Neutral,
        _ => null,
    };
}
