/*
 * Puts the contenders' panel into a window of its own for the contested state, hands it the
 * capital and the grid data, and opens the explanation of that state.
 */
namespace Solvane.Game.Realms;

/// <summary>The capital while nobody holds it.</summary>
public sealed class WonderContestedPanel : WindowPanel
{
    [Wired] private WonderContendersPanel panel = null!;

    public WonderContestedPanel() => this.FollowLandmarks(showsMarches: true);

    public override bool BlockInput => true;

    public void Init(Location mothership, RealmGridData gridData) => panel.Init(mothership, gridData);

    private void OnInfoClick() => WonderStateInfoPanel.Explain(CapitalCityStatusType.Contested);
}
