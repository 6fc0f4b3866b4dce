/*
 * Holds the marks and panel templates for a selection, and maps each kind of selection to the
 * panel that tells of it. Several kinds can share a panel, which tells them apart by the type
 * given to TileInfoPanel.Set. A kind without an arm of its own in GetPanel gets emptyTilePanel.
 */
using static Solvane.Game.WorldMap.TileInfoPanelType;

namespace Solvane.Game.WorldMap;

/// <content>What shows what is selected, and tells of it.</content>
public sealed partial class TileSelectionResources
{
    [Wired] public SpriteRenderer selectionObject = null!;
    [Wired] public SpriteRenderer placeMark = null!;
    [Wired] public SpriteRenderer nuclearReticleTemplate = null!;
    [Wired] public DropshipMark dropshipMark = null!;
    /// <summary>
    /// Fallback for Basic, HostileCrashSite, Megaship and TitanicStrider; TileInfoPanel.Fill gives
    /// the last two the rally title.
    /// </summary>
    [Wired] private TileInfoPanel emptyTilePanel = null!;
    [Wired] private TileInfoPanel resourceTilePanel = null!;
    [Wired] private TileInfoPanel cityTilePanel = null!;
    [Wired] private TileInfoPanel activityTilePanel = null!;
    /// <summary>
    /// TileInfoPanel.Set does not call bookmark.Init for Wonder.
    /// </summary>
    [Wired] private TileInfoPanel wonderTilePanel = null!;
    [Wired] private TileInfoPanel siloTilePanel = null!;
    [Wired] private TileInfoPanel nodeTilePanel = null!;
    [Wired] private TileInfoPanel taggedTilePanel = null!;
    [Wired] private TileInfoPanel otherRegionTilePanel = null!;
    [Wired] private MarchInfoPanel marchPanel = null!;

    /// <summary>The template of what tells of such a selection.</summary>
    public Component GetPanel(TileInfoPanelType type) => type switch
    {
        Resource => resourceTilePanel,
        TileInfoPanelType.City or CityTitle or Outpost => cityTilePanel,
        Alien or BlackOps or CrashedDropship or CovertTestingStation or Scavengers or Invader => activityTilePanel,
        Wonder => wonderTilePanel,
        Silo => siloTilePanel,
        AllianceHeadquarters => nodeTilePanel,
        TileInfoPanelType.Tagged => taggedTilePanel,
        OtherRegion => otherRegionTilePanel,
        TileInfoPanelType.March => marchPanel,
        _ => emptyTilePanel,
    };
}
