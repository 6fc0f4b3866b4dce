using Solvane.Game.HomeNews;

namespace Solvane.Game.Store;

/// <summary>After an attack that has hurt the player badly, lets the server look for an offer that helps.</summary>
public sealed class PremiumOfferRevengePackHandler(Component owner) : SystemEventListener(owner)
{
    public override void Start()
    {
        // One frame later, because the listener that asks for the offer subscribes at the same moment.
        CoreGameSession.OnPlayerSceneInit(player => MessageQueue.InvokeAction(() => OnSceneInit(player)));
        Listen(hub => hub.NotificationEvent, OnNotificationEvent);
    }

    /// <summary>Whether the attack has broken the city, an outpost, the troops or the hero.</summary>
    public static bool IsHeavy(AttackedNotification attack, Player player) =>
        FacilityCriticalHealthCheck(attack, player.GetHome())
        || OutpostDestructionCheck(attack) || TroopsAllKilledCheck(attack, player.GetHome())
        || attack.combatResult.defender.IsHeroDead() || HeroCapturedCheck(attack, player);

    private static bool IsAt(AttackedNotification attack, City? home) =>
        home != null && (attack.destinationX, attack.destinationY) == (home.X, home.Y);

    /// <summary>Whether the attack has made the city's state critical, which it was not before.</summary>
    private static bool FacilityCriticalHealthCheck(AttackedNotification attack, City? home)
    {
        if (attack.citySubtype == null || attack.cityLifeRemaining is not { } life || !IsAt(attack, home))
            return false;
        float threshold = home!.MaxHealth * 0.01f * City.CityCriticalHealthPercent;
        return life < threshold && life + (attack.cityDamage ?? 0) >= threshold;
    }

    private static bool OutpostDestructionCheck(AttackedNotification attack) =>
        attack is { citySubtype: City.OutpostSubtype, cityLifeRemaining: < 1 };

    private static bool TroopsAllKilledCheck(AttackedNotification attack, City? home) =>
        IsAt(attack, home) && attack.combatResult.defender.GetInitialUnits() == attack.combatResult.defender.GetTotalDeaths();

    private static bool HeroCapturedCheck(AttackedNotification attack, Player player) =>
        attack.defenderHero is { } hero && hero.uid == attack.capturedHero?.uid && hero.ownerUid == player.UniqueId;

    private static void FullRevengePackCheck(AttackedNotification attack)
    {
        if (Player.GetCurrentPlayer() is { } player && player.GetHome() is { } home && IsHeavy(attack, player))
            CorePlayerEvents.Get()?.InvokeCityEvent(new CityEventArgs(home, CityEventType.CriticalHealth));
    }

    private static void OnSceneInit(Player player)
    {
        List<AttackedNotification> attacks = [.. OfflineAttacks.GetUnread(player)];
        attacks.ForEach(FullRevengePackCheck);
        long loss = attacks.Where(attack => attack.outcome.IsVictory())
            .Sum(attack => attack.combatResult.defender.GetTotalPowerLoss(calculateCombatPowerLoss: true));
        if (loss > 0)
            PlayerUtils.HandleRecoveryConditions(loss, player.GetHomeLevel());
    }

    private static void OnNotificationEvent(object? sender, NotificationEventArgs args)
    {
        if (args is SingleNotificationEventArgs { eventType: NotificationEventType.Added, notification: { } news }
            && news.GetSource() == NotificationSource.Attacked)
            FullRevengePackCheck(new AttackedNotification(news));
    }
}
