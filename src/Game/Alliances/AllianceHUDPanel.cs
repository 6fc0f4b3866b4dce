namespace Solvane.Game.Alliances;

/// <summary>The button of the alliance: how much is new there, and whether somebody waits for help.</summary>
public sealed class AllianceHUDPanel : Component
{
    [Wired] private CountBadge badge = null!;

    /// <summary>Lit while a request for help is open.</summary>
    [Wired] private SceneObject helpAlliesPanel = null!;

    /// <summary>Only members can help each other.</summary>
    [Wired] private SceneObject helpButton = null!;

    public AllianceHUDPanel()
    {
        this.Follow(hub => hub.AllianceEvent, Update);
        this.Follow(hub => hub.NotificationEvent, Update);
        this.Follow(() => GameClient.Session?.PlayerInitEvent, Update);
        this.Follow(() => HudStateManager.Get()?.OnStateChanged, UpdateHelpAlliesPanel);
        // Caches run out without an event.
        this.EachMinute(UpdateUnreadCounter);
    }

    public static bool IsHelpShowableInHudState(HudState state) =>
        state is HudState.PlayerBase or HudState.WorldMap or HudState.NuclearWorldView;

    /// <summary>News of the alliance, caches that can be opened, and players who wait for an answer.</summary>
    public void UpdateUnreadCounter()
    {
        if (Player.GetCurrentPlayer() is { } player)
            badge.SetOpenValue(
                player.GetNotificationUnreadCount(NotificationType.Alliance)
                    + AlliancePanel.ClaimableCaches + AllianceApplicationsPanel.Waiting.Count);
    }

    public void UpdateHelpAlliesPanel() => HudPlace.Show(
        helpAlliesPanel,
        IsHelpShowableInHudState(HudStateManager.GetHudState())
            && Player.GetCurrentPlayer() is { NetworkAlliance: { } alliance } player && alliance.HasUnansweredHelp(player));

    protected override void HandleEnabled() => Update();

    private void Update()
    {
        UpdateUnreadCounter();
        UpdateHelpAlliesPanel();
        HudPlace.Show(helpButton, Player.GetCurrentPlayer()?.HasAlliance() == true);
    }

    private void OnAllianceClick() => AllianceRecommendedPanel.OnAllianceButtonClick();
}
