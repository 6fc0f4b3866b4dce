namespace Solvane.Game.Events;

/// <summary>
/// Opens for those who come back the windows that would have told them at once what has happened meanwhile. Attacks have a report of their own
/// (<see cref="HomeEventListener"/>); of all else the inbox tells.
/// </summary>
public sealed class ReturnEventListener(Component owner) : SystemEventListener(owner)
{
    public override void Start() => Listen(
        GameClient.Session?.SceneInitEvent, (_, _) => DailyGreeting.AfterCity(Owner, nameof(ReturnEventListener), TellMissed));

    private static void TellMissed()
    {
        if (!DailyGreeting.IsWanted || UIController.IsTutorialInProgress() || Player.GetCurrentPlayer() is not { } player)
            return;
        if (!player.HasAlliance())
            TellOfAlliances(player);
        MarchWarningHUD.TellMissedBattle(player);
        TellMissile(player);
        if (player.GetMissed(NotificationSource.StructureLevelup).Any(one =>
            StructureTypeConverter.Get(new StructureLevelupProgressNotification(one).structureSubtype) == StructureType.Headquarters))
            UIController.Window<HeadquartersUpgradePanel>()?.Show();
        // A hero who has fallen since then may have lost the level again.
        if (player.GetHero() is { } hero && player.GetMissed(NotificationSource.HeroLevelup).Any(one => new HeroLevelupProgressNotification(one).level == hero.Level))
            HeroEventListener.Celebrate(hero.Level);
    }

    private static void TellOfAlliances(Player player)
    {
        if (player.GetMissed(NotificationSource.Kick).Any())
            SceneEventListener.TellKick();
        foreach (long alliance in player.GetMissed(NotificationSource.Invite).Select(one => new InviteSocialNotification(one))
            .Where(one => !one.responded).Select(one => one.allianceUid).Distinct().ToArray())
            AllianceEventListener.Remind(alliance);
    }

    /// <summary>Who was here has seen it coming.</summary>
    private static void TellMissile(Player player)
    {
        if (player.GetMissed(NotificationSource.CityNuked).LastOrDefault() is { } last
            && NotificationComponentFactory.Describe(new CityNukedMiscNotification(last)) is { } words)
            GenericToastPanel.ShowToast(words.Title, words.Info, ToastStyle.Alert);
    }
}
