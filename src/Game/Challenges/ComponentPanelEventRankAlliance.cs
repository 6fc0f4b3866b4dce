/*
 * Fills a ranking row for an alliance through the base row's Show and keeps that alliance, so that
 * a press on the view button can open its join panel.
 */
namespace Solvane.Game.Challenges;

public sealed class ComponentPanelEventRankAlliance : EventRankRow
{
    private Alliance? listAlliance;

    /// <param name="alliance">Who has the place.</param>
    /// <param name="position">The place from 1.</param>
    /// <param name="isShaded">For every second row.</param>
    public void SetAllianceWithTag(Alliance alliance, int position, bool isShaded)
    {
        listAlliance = alliance;
        Player? own = Player.GetCurrentPlayer();
        // The name is escaped here, the tag by Show.
        Show(
            position, Label.Escape(alliance.Name), alliance.Tag, AllianceUtils.AllianceColor(own, alliance.Tag), alliance.Points,
            own?.GetAllianceUid() == alliance.GetUniqueId(), isShaded);
    }

    private void OnViewButtonPress()
    {
        if (listAlliance != null)
            AllianceJoinPanel.Open(listAlliance.GetUniqueId());
    }
}
