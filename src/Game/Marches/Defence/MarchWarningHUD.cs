using static Solvane.GameModel.Notifications.NotificationSource;

namespace Solvane.Game.Marches;

/// <summary>
/// Warns of marches that come for the player, and counts the attacks that have done harm and that the player has not looked at.
/// It leads to the inbox, where they are told. A victory is news, and no alarm.
/// </summary>
public sealed class MarchWarningHUD : Component
{
    [Wired] private UIRect buttonPanel = null!;
    [Wired] private Label notificationCount = null!;

    /// <summary>Enemies who are on their way.</summary>
    private readonly List<MarchNotification> threats = [];

    private int combatCounter;

    /// <summary>The player knows of the battles.</summary>
    public void ResetPanelState()
    {
        combatCounter = 0;
        buttonPanel.Object.SetActive(false);
        UIController.Part<NotificationsHUDPanel>()?.SetAlarm(false);
    }

    protected override void HandleCreated()
    {
        buttonPanel.Object.SetActive(false);
        this.ListenAlways(
            () => CoreGameSession.Current?.NetProcessor.GetNotificationProcessor(NotificationTypeConverter.Get(NotificationType.March)
                ?? "")?.OnNotificationProcessed,
            (_, args) => OnNotificationProcessed(args));
        // In another region there is such a tile, too.
        this.ListenAlways(
            hub => hub.CityEvent, (_, args) => EndThreats(threat => args.EventType == CityEventType.CityRelocated || !HasGoal(threat)));
        this.ListenAlways(hub => hub.MarchEvent, (_, _) => EndThreats(threat => !HasGoal(threat)));
        CoreGameSession.OnPlayerSceneInit(WarnOfEarlier);
    }

    /// <summary>Enemies who set out while the player was away may still be on their way, or have done their harm.</summary>
    private void WarnOfEarlier(Player player)
    {
        if (player.GetUnread(Attacked).Count(one => !IsRepelled(new AttackedNotification(one))) is > 0 and var harmful)
            CountHarm(harmful);
        foreach (Notification entry in player.GetUnread(IncomingMarch).ToArray())
        {
            var march = new IncomingMarchMarchNotification(entry);
            if (IsThreat(march) && HasGoal(march) && !march.IsOver
                && !player.notifications.Exists(later => IncomingMarchMarchNotification.IsEnd(later, entry)))
                Warn(march);
        }
    }

    /// <summary>What comes for an ally is news.</summary>
    private static bool IsThreat(MarchNotification march)
    {
        long own = Player.GetCurrentPlayer()?.UniqueId ?? 0;
        return SharedMarchUtils.IsHostileIntent(march.intent) && march.intent != MarchIntent.JoinRally
            && ((march as IncomingMarchMarchNotification)?.targetPlayerUid ?? own) == own;
    }

    /// <summary>Whoever has moved away, or left the field, is not met any more.</summary>
    private static bool HasGoal(MarchNotification threat) => Player.GetCurrentPlayer() is { } player
        && (player.GetCity(threat.destinationX, threat.destinationY) != null
            || player.marches.Exists(one => one.Stage == MarchStage.Interacting
                && (one.DestinationX, one.DestinationY) == (threat.destinationX, threat.destinationY)));

    private void OnWarningButtonClick()
    {
        ResetPanelState();
        if (UIController.Window<NotificationsPanel>() is { IsActiveAndEnabled: true } inbox)
            inbox.ActivateTab(NotificationCategory.Hostile);
        else
            HudPlace.ToggleWindow(nameof(NotificationsPanel));
    }

    private void OnNotificationProcessed(AbstractNotificationEvent args)
    {
        if (args is not NetworkNotificationEvent { BaseNotification: MarchNotification march }
            || Player.GetCurrentPlayer() is not { } player)
            return;
        switch (march.source)
        {
            case IncomingMarch:
                Announce(march, player);
                break;
            // What the player has wanted is no alarm.
            case var source when CombatMarchNotificationComponent.OwnBattles.Contains(source):
                TellBattle(march);
                break;
            case InteractHunt when march is InteractHuntMarchNotification hunt:
                HuntTexts.Announce(hunt);
                break;
            case Scouted or Recall:
                EndThreat(march);
                break;
            case Attacked when march is CombatMarchNotification defence && IsRepelled(defence):
                EndThreat(march);
                TellBattle(march);
                break;
            case Attacked:
                // Whoever looks at the inbox has read of it there.
                if (!march.notification.Read)
                    CountHarm(1);
                EndThreat(march);
                HandleAttack(march, player);
                break;
        }
    }

    private static void TellBattle(MarchNotification march)
    {
        UIController.Window<NotificationsPanel>()?.SetUnreadHostileNofications(true);
        if (march is CombatMarchNotification fight)
            BattleNewsPanel.Tell(fight);
    }

    private void CountHarm(int attacks)
    {
        combatCounter += attacks;
        buttonPanel.Object.SetActive(true);
        notificationCount.Text = combatCounter < 100 ? SharedTextUtils.ToString(combatCounter) : "99+";
        UIController.Window<NotificationsPanel>()?.SetUnreadHostileNofications(true);
    }

    private static bool IsRepelled(CombatMarchNotification fight) => !fight.IsMarchOwnedByPlayer()
        && CombatMarchNotificationComponent.GetMarchOutcomeForDisplay(fight.source, fight.outcome).IsVictory();

    private void Announce(MarchNotification march, Player player)
    {
        if (march is IncomingMarchMarchNotification { IsOver: true })
            return;
        if (IsThreat(march))
            Warn(march);
        else if (player.NetworkAlliance is { } alliance && alliance.Name == march.allianceName)
            SoundManager.instance?.PlayPAFriendlyIncomingVoiceFX();
        else
            SoundManager.instance?.PlayPAEnemyIncomingVoiceFX();
    }

    private void Warn(MarchNotification threat)
    {
        // Of a march that has become faster the player hears again.
        EndThreat(threat);
        threats.Add(threat);
        UIController.Part<NotificationsHUDPanel>()?.SetAlarm(true);
        UIController.Window<NotificationsPanel>()?.SetUnreadHostileNofications(true);
        SoundManager.instance?.PlayPAEnemyIncomingVoiceFX();
        // A scout does no harm, and a window would be too much for it.
        if (threat.intent != MarchIntent.AttackScout)
            UIController.Window<CombatDetectedPanel>()?.ShowCombatDetectedPanel(CombatDetectedPanel.AttackType.incoming_warning, threat);
    }

    private void EndThreat(MarchNotification march) =>
        EndThreats(threat => (threat.ownerUid, threat.marchId) == (march.ownerUid, march.marchId));

    /// <summary>
    /// A victory ends the alarm, and so does whoever turns around or has only come to look, unless somebody else is on the way.
    /// </summary>
    private void EndThreats(Predicate<MarchNotification> isOver)
    {
        threats.FindAll(isOver).ForEach(threat => UIController.GetUIController()?.Windows.Known<CombatDetectedPanel>()?.Withdraw(threat));
        threats.RemoveAll(isOver);
        if (threats.Count == 0 && combatCounter == 0)
            UIController.Part<NotificationsHUDPanel>()?.SetAlarm(false);
    }

    private static void HandleAttack(MarchNotification march, Player player)
    {
        if (march.IsMarchOwnedByPlayer())
            return;
        // What has fallen stands there no more.
        string? attacked = (march as CombatMarchNotification)?.citySubtype
            ?? player.GetCity(march.destinationX, march.destinationY)?.subtype;
        if (string.IsNullOrEmpty(attacked))
        {
            SoundManager.instance?.PlayPADeploymentUnderAttackVoiceFX();
            TellBattle(march);
        }
        else if (attacked == City.HomeSubtype)
        {
            CityAttackController.GetCityAttackController()?.StartAttack();
            // The bombs fall in the city, and whoever looks elsewhere or at a window sees none of them.
            if (HudStateManager.GetHudState() != HudState.PlayerBase || ActivityManager.HasActivity())
                TellBattle(march);
            else if (march is CombatMarchNotification fight)
                BattleNewsPanel.TellOfLostHero(fight);
        }
        else
        {
            SoundManager.instance?.PlayPAOutpostUnderAttackVoiceFX();
            SoundManager.instance?.PlayAttackWarningSFX();
            TellBattle(march);
        }
    }
}
