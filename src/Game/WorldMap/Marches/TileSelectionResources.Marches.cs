/*
 * Holds the templates that WorldMapMarch clones for each march, and WorldMapMarchController for
 * each battle.
 */
namespace Solvane.Game.WorldMap;

/// <content>What moves.</content>
public sealed partial class TileSelectionResources
{
    [Wired] public MarchMesh marchTemplate = null!;
    [Wired] public MarchDropship dropshipTemplate = null!;
    [Wired] public RallyDropship rallyDropshipTemplate = null!;
    [Wired] public MarchBattle marchBattleTemplate = null!;
}
