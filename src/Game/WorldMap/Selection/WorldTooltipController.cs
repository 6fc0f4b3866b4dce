using static Solvane.Game.WorldMap.TileInfoPanelType;

namespace Solvane.Game.WorldMap;

/// <summary>Shows one panel that tells of what is selected: over its tile, or beside the middle of the view for a march.</summary>
public sealed class WorldTooltipController(WorldSelectionController selectionController)
{
    private const float MarchPanelPlace = 0.25f;

    /// <summary>As far below the middle as the buttons at the side of the HUD reach.</summary>
    private const float MarchPanelDrop = 64;

    /// <summary>What the HUD takes of the screen above.</summary>
    private const float HudHeight = 150;

    /// <summary>What the bar with all that can be done takes of it below.</summary>
    private const float BarHeight = 192;

    private Component? tileInfoPanel;
    private TileInfoPanelType shownType;
    private RealmVector? shownTile;

    public void OnSelectionChanged(ICurrentSelection changed)
    {
        WorldMapSelection selection = selectionController.selection;
        if (selection.GetSelection() is not { } tile)
        {
            RemoveTileInfoPanel();
            return;
        }

        var target = new WorldTarget(selectionController.controller.GetViewingRealm(), tile, selection.GetSelectedMarch());
        if (target.Grid == null)
        {
            RemoveTileInfoPanel();
            return;
        }

        SpawnTileInfoPanel(GetPanelType(target));
        // However high a silo was touched, the panel must not cover it.
        shownTile = target.WidePlace is { } wide ? new RealmVector(wide.X, wide.Y) : tile;
        if (tileInfoPanel is MarchInfoPanel marchPanel)
            marchPanel.SetMarch(target.March!);
        else
            ((TileInfoPanel)tileInfoPanel!).Set(shownType, target);
        Follow();
    }

    public void RemoveTileInfoPanel()
    {
        SceneObject.Destroy(tileInfoPanel?.Object);
        tileInfoPanel = null;
    }

    /// <summary>Keeps the panel at its tile while the view moves or zooms.</summary>
    public void Follow()
    {
        if (tileInfoPanel.IsGone() || shownTile == null || CoreCanvasScene.Current?.GetCanvas() is not { } canvas)
            return;
        UIRect place = tileInfoPanel.UIRect!;
        if (tileInfoPanel is MarchInfoPanel)
        {
            place.AnchoredPosition = new Vector2(canvas.Size.X * MarchPanelPlace, -MarchPanelDrop);
            return;
        }

        // It stands over what is on the tile, or hangs down below that and its name where there is no room above.
        WorldMapBuilder builder = selectionController.builder;
        Vector3 top = builder.GetTileTop(shownTile.x, shownTile.y) + new Vector3(0, 0, GetPictureHeight(shownType));
        Vector2 point = ToCanvas(builder.GetBuilderPosition() + top);
        float highest = (canvas.Size.Y / 2) - HudHeight - place.Rect.Height;
        bool hangs = false;
        if (point.Y > highest)
        {
            Vector2 foot = ToCanvas(NamePlate.Find(shownTile)?.Foot ?? builder.GetWorldPosition(shownTile.x, shownTile.y));
            hangs = foot.Y - place.Rect.Height >= BarHeight - (canvas.Size.Y / 2);
            // What is too high for both would be hidden in part, so it rather covers some of the place.
            point = hangs ? foot : point with { Y = highest };
        }

        place.Pivot = new Vector2(0.5f, hangs ? 1 : 0);
        place.AnchoredPosition = point;

        Vector2 ToCanvas(Vector3 spot) => canvas.FromViewport(selectionController.GetSelectionCamera().WorldToViewport(spot));
    }

    /// <summary>What the selection is. Landmarks count for the tiles around them, too.</summary>
    public static TileInfoPanelType GetPanelType(WorldTarget target)
    {
        if (target.March != null)
            return TileInfoPanelType.March;
        if (target.Silo != null)
            return Silo;
        if (target.Mothership != null)
            return Wonder;
        if (target.City is { } city)
            return !city.city.IsHome() ? Outpost : city.player.Title != null ? CityTitle : TileInfoPanelType.City;
        if (target.Node != null)
            return AllianceHeadquarters;
        if (target.Location is not { } location)
            return TileInfoPanelTagged.FindTag(target) != null ? TileInfoPanelType.Tagged : IsForeign(target) ? OtherRegion : Basic;
        if (location.IsResourceTile())
            return Resource;
        if (location.IsUnitTile())
            return GetTroopsType(location);
        return location.IsMonsterTile() ? Invader : Basic;
    }

    /// <summary>How far the pictures rise above their tile, in units of the scene.</summary>
    private static float GetPictureHeight(TileInfoPanelType type) => type switch
    {
        Basic or TileInfoPanelType.Tagged or OtherRegion => 0,
        Silo => 48,
        AllianceHeadquarters => 56,
        Wonder => 90,
        _ => 36,
    };

    /// <summary>Open land of a region that the player only looks at.</summary>
    private static bool IsForeign(WorldTarget target)
    {
        TerritoryTile? land = target.Grid?.GetTerritoryAt(target.Position.x, target.Position.y);
        return target.RealmUid != Player.GetCurrentPlayer()?.GetRealmUid() && land?.IsLocked() != true && land?.HasAlliance() != true;
    }

    internal static TileInfoPanelType GetTroopsType(Location location) => EnumUtils.GetWorldLocationBaseType(location.subtype) switch
    {
        WorldLocationBaseType.Aliens => Alien,
        WorldLocationBaseType.BlackOpsSector => BlackOps,
        WorldLocationBaseType.CrashedDropship => CrashedDropship,
        WorldLocationBaseType.Scavengers => Scavengers,
        WorldLocationBaseType.HostileCrashSite => HostileCrashSite,
        WorldLocationBaseType.RaidMegaship => Megaship,
        WorldLocationBaseType.RaidTitanicStrider => TitanicStrider,
        _ => CovertTestingStation,
    };

    /// <summary>Panels of one kind are filled anew; only marches always get their own.</summary>
    private void SpawnTileInfoPanel(TileInfoPanelType type)
    {
        if (!tileInfoPanel.IsGone() && shownType == type && type != TileInfoPanelType.March)
            return;
        RemoveTileInfoPanel();
        shownType = type;
        Component template = ResourceManager.GetTileInfoPanelResources().GetPanel(type);
        tileInfoPanel = SceneObject.Clone(template, CoreCanvasScene.Current!.GetCanvas().Transform);
        // The HUD and all windows are in front of it.
        tileInfoPanel.Transform.SiblingIndex = 0;
    }
}
