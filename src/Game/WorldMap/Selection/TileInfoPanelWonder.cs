namespace Solvane.Game.WorldMap;

/// <summary>The capital landmark, which is the same in every region.</summary>
public sealed class TileInfoPanelWonder : TileInfoPanel
{
    [Wired] private Label bonus = null!;

    protected override bool Fill()
    {
        bonus.Text = WonderUtils.DescribeBonus();
        return true;
    }
}
