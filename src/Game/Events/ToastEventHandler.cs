using static Solvane.GameModel.Notifications.NotificationSource;

namespace Solvane.Game.Events;

/// <summary>Tells what marches have found on their way, and what becomes of the player's troops and hero far from home.</summary>
public sealed class ToastEventHandler(Component owner) : SystemEventListener(owner)
{
    /// <summary>News that shows nowhere but in the inbox.</summary>
    private static readonly Dictionary<NotificationSource, ToastStyle> fromAfar = new()
    {
        [InteractFailed] = ToastStyle.Neutral,
        [StationedUnitsDead] = ToastStyle.Alert,
        [HeroExecuted] = ToastStyle.Alert,
        [HeroReleased] = ToastStyle.Success,
        [HeroReturned] = ToastStyle.Success,
        [AllyRescue] = ToastStyle.Success,
    };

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
            && fromAfar.TryGetValue(added.GetSource(), out ToastStyle style)
            && GameClient.Session?.GetNotificationParser()?.Create(added) is { } news
            && NotificationComponentFactory.Describe(news) is { } words)
            GenericToastPanel.ShowToast(words.Title, words.Info, style);
    }
}
