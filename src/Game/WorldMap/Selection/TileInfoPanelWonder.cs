namespace Solvane.Game.WorldMap;

/// <summary>The capital landmark, which is the same in every region.</summary>
public sealed class TileInfoPanelWonder : TileInfoPanel
{
    protected override bool Fill() => true;
}
