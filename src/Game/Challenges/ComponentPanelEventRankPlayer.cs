namespace Solvane.Game.Challenges;

public sealed class ComponentPanelEventRankPlayer : EventRankRow
{
    [Wired] private RealmNameLabel rankPlayerRegion = null!;

    private Player? eventPlayer;

    /// <param name="player">Who has the place.</param>
    /// <param name="position">The place from 1.</param>
    /// <param name="isShaded">For every second row.</param>
    /// <param name="isGlobal">Whether the region is told, as players come from several.</param>
    public void SetPlayerWithAlliance(Player player, int position, bool isShaded, bool isGlobal)
    {
        eventPlayer = player;
        Player? own = Player.GetCurrentPlayer();
        Show(
            position, PlayerTexts.GetName(player), PlayerTexts.GetAllianceTag(player),
            AllianceUtils.AllianceColor(own, player), player.Points,
            own?.UniqueId == player.UniqueId, isShaded);
        rankPlayerRegion.Object.SetActive(isGlobal);
        if (isGlobal)
            rankPlayerRegion.Show(player.HomeRealm);
    }

    private void OnViewButtonPress()
    {
        if (eventPlayer != null)
            PlayerProfileCompact.Open(eventPlayer);
    }
}
