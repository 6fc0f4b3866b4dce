/*
 * Catches the player up at scene start and watches the home city's health during play. Start hands
 * TellMissed to DailyGreeting, which shows the attacks and other missed news and then calls
 * CheckHealth; notifications of an attack or a nuke lead to the same check. CheckHealth opens the
 * low-health popup and sets isCritical, which keeps a string of attacks from asking for it again.
 * OnCityEvent clears the flag and removes the popup once the home has healed enough or was
 * destroyed.
 */
using Solvane.Game.HomeNews;

namespace Solvane.Game.Events;

/// <summary>
/// Tells what has happened while the player was away, and of a city that is about to fall or fell, once no window is open.
/// </summary>
public sealed class HomeEventListener(Component owner) : SystemEventListener(owner)
{
    private const float CriticalHealth = City.CityCriticalHealthPercent;

    /// <summary>The player has been warned, and the city has not recovered since.</summary>
    private bool isCritical;

    public override void Start()
    {
        Listen(GameClient.Session?.SceneInitEvent, (_, _) => DailyGreeting.AfterCity(Owner, nameof(TellMissed), TellMissed));
        Listen(hub => hub.CityEvent, OnCityEvent);
        Listen(hub => hub.NotificationEvent, OnNotificationEvent);
    }

    /// <summary>In percent; 100 when there is nothing to warn of.</summary>
    private static float GetHealth() => Player.GetCurrentHome() is { Health: > 0, MaxHealth: > 0 } home
        ? home.Health * 100f / home.MaxHealth
        : 100;

    private static bool IsHeadquarters(Notification upgrade) =>
        StructureTypeConverter.Get(new StructureLevelupProgressNotification(upgrade).structureSubtype) == StructureType.Headquarters;

    private static void TellTeleport()
    {
        if (!UIController.IsTutorialInProgress())
            UIController.ShowWhenFree<CityTeleportedPanel>(window => window.Init(), type: PanelType.Popup);
    }

    private void TellMissed()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // Without a greeting the report still gets the offline attacks, but an empty list in place
        // of the other missed news.
        bool isGreeted = DailyGreeting.IsWanted && !UIController.IsTutorialInProgress();
        AttackReportPanel.Display(OfflineAttacks.Of(player), isGreeted ? MissedNews.Of(player) : []);
        CheckHealth();
        if (OfflineAttacks.GetUnread(player).Any(attack => attack is { cityTeleportX: not null, citySubtype: City.HomeSubtype }))
            TellTeleport();
        if (isGreeted && player.GetMissed(NotificationSource.StructureLevelup).Any(IsHeadquarters))
            UIController.Window<HeadquartersUpgradePanel>()?.Show();
    }

    private void OnNotificationEvent(object? sender, NotificationEventArgs args)
    {
        if (args is SingleNotificationEventArgs { eventType: NotificationEventType.Added, notification: { } news }
            && news.GetSource() is NotificationSource.Attacked or NotificationSource.CityNuked)
            CheckHealth();
    }

    private void OnCityEvent(object? sender, CityEventArgs args)
    {
        // A destroyed city begins anew, and can fall again.
        bool isDestroyed = args.EventType == CityEventType.DestroyedHome;
        // Healing must lift the home above the limit, while CheckHealth warns only below it, so at
        // exactly the limit neither happens. GetHealth reads the home, hence an outpost's healing
        // is left out.
        if (isDestroyed || (args.EventType == CityEventType.Healed && !args.City.IsOutpost() && GetHealth() > CriticalHealth))
        {
            isCritical = false;
            ActivityManager.Remove(typeof(CritialHealthPanel), includeContentPanels: false);
        }

        if (isDestroyed)
            TellTeleport();
    }

    private void CheckHealth()
    {
        // A home at 0 health counts as 100 percent in GetHealth and raises no warning. During the
        // tutorial the flag stays unset, so a later event can still warn.
        if (isCritical || GetHealth() >= CriticalHealth || UIController.IsTutorialInProgress())
            return;
        isCritical = true;
        // The popup may have to wait for other windows, so isNeeded measures the health again and
        // a city healed meanwhile gets no warning.
        UIController.ShowWhenFree<CritialHealthPanel>(
            window => window.Init(GetHealth), isNeeded: _ => GetHealth() < CriticalHealth, type: PanelType.Popup);
    }
}
