/*
 * Connects the views with the city, the world map and the map of regions. The public methods first
 * ask IsWorldReady, which may start BuildWorld, and then set the state. On each change Enter calls
 * EnterCity and EnterWorld with the new state, whichever it is, so both also put away what the
 * view before had shown. Map and MapSelection are looked up at each use and may be null.
 */
using Solvane.Game.Tutorials;

namespace Solvane.Game.Hud;

/// <content>What each view means to the city and to the world map.</content>
public sealed partial class GameViews
{
    /// <summary>The map and its places are seen before a card lies over them. The transition takes half of it.</summary>
    private const float SecondsOfMap = 1.2f;

    /// <summary>
    /// Set at the first world map or region view and not reset, so only the first region visit can
    /// move the camera home.
    /// </summary>
    private bool hasSeenMap;

    private static WorldMapController? Map => GameScene.Get()?.worldMapController;

    private static WorldMapSelection? MapSelection => Map?.SelectionController?.GetCurrentSelection<WorldMapSelection>();

    public override void ShowRegion(Realm realm)
    {
        // Where the world has to be placed or built first, the callback of that work is ShowWorld,
        // so the player arrives at the world map and this realm is not remembered.
        if (!IsWorldReady())
        {
            LogUtils.LogWarning("ShowRegion() is called but the world is not loaded! ShowWorld() will be called instead.");
            return;
        }

        Map?.GetWorldMapView().SetViewingRealm(realm.UniqueId);
        regionInformationPanel?.ShowRegion(realm);
        SetHudState(HudState.RegionView, force: false, delayed: true);
    }

    public override void ShowRegionMap()
    {
        if (IsWorldReady())
            SetHudState(HudState.RegionMap, force: false, delayed: true);
        else
            LogUtils.LogWarning("ShowRegionMap() is called but the world is not loaded! ShowWorld() will be called instead.");
    }

    /// <summary>
    /// Undoes the choice of another realm that ShowRegion may have left in the map view.
    /// </summary>
    private static void ViewOwnRealm()
    {
        if (Player.GetCurrentPlayer() is { } player)
            Map?.GetWorldMapView().SetViewingRealm(player.GetRealmUid());
    }

    // The map's places are on their way before the transition has ended.
    private static void RequestHome()
    {
        if (Player.GetCurrentHome() is { } home)
            Map?.RequestAround(home.X, home.Y);
    }

    private static bool HasSelection() =>
        CitySelectionController.GetSelectionController()?.GetCurrentSelection().HasSelection() == true
        || MapSelection is { } map && (map.HasTileSelection() || map.HasMarchSelection());

    /// <summary>
    /// Clears both selections whatever the view, as SetHudState calls this before State changes.
    /// </summary>
    partial void ClearSelections()
    {
        CitySelectionController.GetSelectionController()?.Deselect();
        MapSelection?.Deselect();
    }

    partial void EnterCity(HudState state)
    {
        // Called for the other views too, which hides the city's life there.
        CityLife.Get()?.Show(state == HudState.PlayerBase);
        if (state != HudState.PlayerBase || cityCamera?.Object.Get<CameraController>() is not { } camera)
            return;
        camera.ZoomToDefault();
        camera.MoveToDefaultPosition();
    }

    partial void EnterWorld(HudState state)
    {
        // Scheduled by name, so the name must remain that of the method to run.
        if (state == HudState.WorldMap)
            Schedule(nameof(Explain), SecondsOfMap);
        GameScene.Get()?.worldPlane?.SetActive(state is HudState.WorldMap or HudState.RegionView or HudState.NuclearWorldView);
        // A player who visits a region straight from the city has not looked at any map yet.
        if (state == HudState.WorldMap || (state == HudState.RegionView && !hasSeenMap))
        {
            // From the city straight to a region, the flag is still false and the camera starts at
            // home. Later region visits keep the camera where it is, while the world map goes home
            // each time.
            hasSeenMap = true;
            worldCamera?.Object.Get<CameraController>()?.ZoomToDefault();
            Map?.SnapToHome();
        }

        if (state == HudState.RegionView)
            Map?.TriggerWorldUpdate();
        ShowRegions(state == HudState.RegionMap);
    }

    private void Explain()
    {
        // The player may have left the map during the 1.2 seconds, so the view is checked again.
        if (State == HudState.WorldMap && Tutorial13WorldAndCombat.DisplayTutorial())
            new Tutorial13WorldAndCombat().Activate();
    }

    private static void ShowRegions(bool shown)
    {
        if (GameScene.Get()?.regionController is not { } regions)
            return;
        regions.Object.SetActive(shown);
        if (!shown)
            return;
        // Reached only when shown, after the object is active.
        regions.SpawnRegionMap();
        regions.SnapToCenter();
    }

    partial void BuildWorld(ref bool isReady)
    {
        // Without a builder isReady stays as it was, and PrepareWorld goes on to check the camera.
        if (Map?.Builder is not { } builder || builder.IsWorldMapLoaded())
            return;
        isReady = false;
        builder.BuildWorldMap();
        // ShowWorld passes through IsWorldReady again, now with the map loaded, and only then
        // changes the view.
        realmUIStateController?.LoadWorldMap(builder.WorldMapLoaded, () => ShowWorld());
    }
}
