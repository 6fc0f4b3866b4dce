/*
 * Registers the substeps on the world map: going to places, searching, selecting and sending
 * marches. Map is null off the world map, so the methods that use it also learn from it whether
 * the player is there. Scrolling has two stages: GoOut asks for the map, and later looks wait
 * until Surroundings has places to choose from. OpenMarch reads what is selected on the map, so a
 * selection has to come before it.
 */
using static Solvane.Game.Tutorials.GuidedAction;

namespace Solvane.Game.Tutorials;

/// <content>The world map, and marches on it.</content>
public static partial class SubstepTable
{
    private static readonly Vector2 captionOverPlace = new(0, 110);

    private static WorldMapController? Map => HudStateManager.GetHudState() == HudState.WorldMap ? WorldMapController.Get() : null;

    private static IEnumerable<IWorldMapPoolable> ShownPlaces => Map?.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects) ?? [];

    private static void RegisterWorld()
    {
        // When nothing can be placed, the first function succeeds without placing and the second
        // holds as well.
        Do<PlacePlayerOnMapSubstepClient>(
            _ => !RealmUIStateController.CanPlace()
                || Run(HudStateManager.Get()?.realmUIStateController, realm => realm.Place(CityPlaceSource.CustomWorld, () => { })),
            _ => !RealmUIStateController.CanPlace());
        Do<ScrollToPrivateLocationSubstepClient>(one => Run(
            Player.GetCurrentPlayer()?.privateLocations?.Find(place => IsKind(place.TargetSubtype, one.location_subtype)),
            place => MapJump.To(place.X, place.Y)));
        ScrollTo<ScrollToAllianceLocationSubstepClient>(
            (one, place) => IsKind(place.subtype, one.location_subtype) && IsHeldByAllies(place));
        ScrollTo<ScrollToWorldLocationSubstepClient>((_, _) => true);
        // The base is selected in the callback of the jump, not right after asking for it.
        Do<ShowBasePopupSubstepClient>(
            _ => Run(Player.GetCurrentHome(), home => MapJump.To(home, () => Surroundings.Select(home.X, home.Y))));
        Add<SelectWorldLocationSubstepClient>((tutorial, step, _) => new SubstepAction(tutorial, step) { Point = PointAtPlace });

        // Off the map and with no window open, the way out to the world is shown first; otherwise
        // the HUD's entry for the search is.
        Lead<PressSearchWorldSubstepClient>(
            _ => IsOpen(nameof(BookmarkPanel)),
            (_, _) => Map == null && OpenWindow == null ? PointAtWorld() : PointAtHud(nameof(BookmarkPanel)));
        Do<OpenWorldSearchPanelSubstepClient>(_ => Open(UIController.Window<BookmarkPanel>()));
        Press<SelectWorldSearchResultSubstepClient>(one =>
            ButtonOf(FindRow<SectorScanningComponent>(row => IsKind(row.Location.subtype, one.location_category_subtype))));

        Do<OpenUnitsMarchPanelSubstepClient>(one => OpenMarch(one.march_intent));
        Lead<PressMarchCustomiseButtonSubstepClient>(
            _ => FindRow<MarchDeployContentPanel>() != null, (_, _) => PointAt(FindButton("selectButton") ?? FindButton("assignButton")));
        Press<SelectMarchCustomiseApplySubstepClient>(_ => FindRow<MarchDeployContentPanel>() == null ? null : FindButton("deployButton"));
        // The customise window is searched for a deployButton too, so the panel that is there
        // decides which of the two substeps applies.
        Press<SelectDeployMarchSubstepClient>(_ => FindRow<MarchConfirmContentPanel>() == null ? null : FindButton("deployButton"));
        Await<AwaitMarchInteractSubstepClient>(
            _ => Player.GetCurrentPlayer()?.marches.Exists(march => march.Stage == MarchStage.Interacting) == true);
    }

    /// <summary>Goes to the nearest place that fits. Places come in some time after the map.</summary>
    private static void ScrollTo<T>(Func<T, Location, bool> fits)
        where T : TutorialSubstepClient => Add<T>((tutorial, step, one) => new SubstepAction(tutorial, step)
        {
            // The zoom sits in IsDone, which is tried at each look until a place fits and then
            // completes the substep. Point returns true while the map or its places are still
            // missing; if there are places but none fits it returns false, and the substep ends
            // after MostLooks such looks.
            Begin = GoOut,
            IsDone = () => Map is { } map
                && Run(Surroundings.Places.FirstOrDefault(place => fits(one, place)), place => map.ZoomToTile(place.X, place.Y)),
            Point = _ => Map == null || !Surroundings.Places.Any(),
        });

    /// <summary>Kinds are written without the level that places have at their end.</summary>
    private static bool IsKind(string place, string? kind) => kind == null || place.StartsWith(kind, StringComparison.Ordinal);

    /// <summary>
    /// False for a player without an alliance, before its id is asked for.
    /// </summary>
    private static bool IsHeldByAllies(Location place) =>
        Player.GetCurrentPlayer() is { } player && player.HasAlliance() && place.GetAllianceControl(player.GetAllianceUid()) != null;

    private static bool PointAtWorld()
    {
        Guide?.Say("tutorial_hint_tap_here");
        return Guide?.ShowOtherView() == true;
    }

    /// <summary>
    /// Asks for the map and returns true without waiting for it; in ScrollTo the later looks do the
    /// waiting.
    /// </summary>
    private static bool GoOut()
    {
        if (HudStateManager.GetHudState() != HudState.WorldMap)
            HudStateManager.Get()?.ShowWorld();
        return true;
    }

    /// <summary>Points at what the player looks at: the place in the middle of the view.</summary>
    private static bool PointAtPlace(Action complete)
    {
        if (Guide is not { } guide || Map is not { } map || map.GetCameraController() is not Component camera)
            return false;
        // Height is levelled out, so distance is measured on the ground: a camera at (10, 50, 10)
        // and a place at (13, 0, 14) give 9 + 0 + 16 = 25, and the smallest value wins. With no
        // places shown MinBy gives null.
        Vector3 middle = camera.Transform.Position;
        if (ShownPlaces.MinBy(shown =>
            Vector3.DistanceSquared(shown.GetSceneObject().Transform.Position with { Y = middle.Y }, middle)) is not { } nearest)
            return false;
        string name = LanguageContext.GetServerLanguageEntry(
            new WorldTarget(map.GetViewingRealm(), new RealmVector(nearest.GetX(), nearest.GetY()), March: null).Location?.Name) ?? "";
        // A place without a name gets the general hint, in speech and caption alike.
        guide.Say(name.Length == 0 ? "tutorial_hint_tap_here" : "tutorial_hint_tap", name);
        string caption = name.Length == 0 ? LanguageContext.GetText("tutorial_hint_tap_here") : name;
        return guide.ShowOverlayInView(nearest.GetSceneObject(), default, caption, captionOverPlace, () =>
        {
            Surroundings.Select(nearest.GetX(), nearest.GetY());
            complete();
        });
    }

    /// <summary>To what is selected on the map.</summary>
    private static bool OpenMarch(string? intent)
    {
        if (!Enum.TryParse(intent, out MarchIntent wanted) || Map is not { } map
            || WorldSelectionController.GetSelectionController()?.selection.GetSelection() is not { } tile)
            return false;
        MarchUIUtils.OpenMarchUI(new StagingMarch(map.GetViewingRealm(), tile, wanted, targetPlayer: null), animate: true);
        return true;
    }
}
