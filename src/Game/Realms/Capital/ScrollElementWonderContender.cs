/*
 * Fills a row with a contender's name, tag, dropships and points, and keeps the alliance's id so
 * that a tap can open it.
 */
namespace Solvane.Game.Realms;

/// <summary>An alliance that fights for the capital without leading. A tap shows all of it.</summary>
public sealed class ScrollElementWonderContender : Component
{
    [Wired] private Label allianceTag = null!;
    [Wired] private Label allianceName = null!;
    [Wired] private Label dropshipQuantity = null!;
    [Wired] private Label pointsValue = null!;

    private long allianceUid;

    public void Init(WonderContender contender)
    {
        allianceUid = contender.AllianceUid;
        allianceName.Text = Label.Escape(contender.Name);
        allianceTag.Text = Label.Escape($"({contender.Tag})");
        // The colour is found by the bare tag; the label's text has brackets around it, so that
        // ABC reads (ABC).
        allianceTag.Colour = AllianceUtils.AllianceColor(Player.GetCurrentPlayer(), contender.Tag);
        dropshipQuantity.Text = SharedTextUtils.ToString(contender.NumDropships);
        pointsValue.Text = SharedCostUtils.LargeValueFormat(contender.Points);
    }

    private void OnAllianceButtonClick() => AllianceJoinPanel.Open(allianceUid);
}
