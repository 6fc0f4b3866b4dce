namespace Solvane.Game.Events;

/// <summary>
/// Tells the player what others have decided about them, what a challenge has paid, and that orders may not have arrived before the game
/// loaded anew by itself.
/// </summary>
[LanguageKeys]
public sealed class SceneEventListener(Component owner) : SystemEventListener(owner)
{
    private const string KickTitle = "alliance_notification_kick_title";
    private const string KickMessage = "alliance_notification_kick_message";
    private const string DoubtTitle = "alert_text";
    private const string DoubtMessage = "last_orders_lost";

    public override void Start()
    {
        Listen(GameClient.Session?.SceneInitEvent, OnSceneInit);
        Listen(hub => hub.AllianceEvent, OnAllianceEvent);
        Listen(hub => hub.CityEvent, OnCityEvent);
        Listen(hub => hub.ChallengeEvent, OnChallengeEvent);
    }

    private static void OnSceneInit(object? sender, EventArgs? args)
    {
        UntoldNews news = GameManager.Instance.UntoldNews;
        // Whoever has turned to another city has no such orders there.
        if (news.PlayerInDoubt is { } player && player == Player.GetCurrentPlayer()?.UniqueId)
            GenericToastPanel.Tell(ToastStyle.Alert, DoubtTitle, DoubtMessage);
        news.PlayerInDoubt = null;
    }

    private static void OnAllianceEvent(object? sender, AllianceEventArgs args)
    {
        if (args.EventType == AllianceEventType.Kicked)
            Notices.Tell(KickTitle, KickMessage);
    }

    private static void OnChallengeEvent(object? sender, ChallengeEventArgs args)
    {
        if (args is ChallengeClaimedEventArgs { challenge: { } challenge, reward: { } reward, contribution: { } contribution })
        {
            UIController.Show<ChallengeRewardPanel>(
                window => window.InitChallengeRewardPanel(challenge, contribution, reward), animate: false);
        }
    }

    /// <summary>Welcomes a player whose home has a place again: at once in the world, else when the view changes next.</summary>
    private static void OnCityEvent(object? sender, CityEventArgs args)
    {
        if (args.EventType == CityEventType.CityRelocated)
            HomeMove.Arrive();
        if (args is not { EventType: CityEventType.CityPlacedInRealm, InitialPlacement: false } || HudStateManager.Get() is not { } views)
            return;
        if (views.State == HudState.WorldMap)
            Welcome();
        else
            views.OnStateChanged.Add(OnStateChanged);

        void OnStateChanged(object? source, HudState state)
        {
            views.OnStateChanged.Remove(OnStateChanged);
            Welcome();
        }
    }

    private static void Welcome() => UIController.Show<ReturningMovingPlayer>(
        window => window.Init(ReturningMovingPlayer.PlacementType.Returning), PanelType.Popup, animate: false);
}
