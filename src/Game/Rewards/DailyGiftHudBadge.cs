namespace Solvane.Game.Rewards;

/// <summary>Marks the HUD's button of the daily gift while today's waits there.</summary>
public sealed class DailyGiftHudBadge : Component
{
    [Wired] private CountBadge badge = null!;

    // Midnight brings the next one, and nobody tells of it.
    protected override void HandleEnabled() => Repeat(nameof(Refresh), 0, 1);

    protected override void HandleDisabled() => Cancel(nameof(Refresh));

    private void Refresh() => badge.SetDot(Player.GetCurrentPlayer()?.CanOpenDailyRewardPanel() == true);
}
