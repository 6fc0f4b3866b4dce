/*
 * Prepares a march's target in two steps: the terrain is loaded if its map is missing, then the
 * tile is requested unless the target is already valid. Both steps end in Complete, also after a
 * failure, so the window opens with whatever is known.
 */
namespace Solvane.Widgets;

/// <summary>Finds out what a march is going to meet: loads the terrain, and asks for what stands on the tile.</summary>
public sealed class DestinationContentLoader(StagingMarch? stagingMarch) : ContentLoader
{
    /// <summary>
    /// Looked up anew on each use; a march without a target realm takes the default one.
    /// </summary>
    private WorldMapCache? Terrain =>
        SharedPlayerUtils.GetInstanceManager()?.WorldMapCacheManager.GetWorldMapCache(
            stagingMarch?.TargetRealm?.subtype ?? RealmMold.DefaultRealmMold);

    private bool IsTargetKnown => SharedMarchValidationUtils.ValidateDestination(stagingMarch!.Target, stagingMarch.Intent);

    /// <summary>
    /// The null check comes first because IsTargetKnown reads the march without one.
    /// </summary>
    public override bool RequiresLoading() => stagingMarch != null && (Terrain is { WorldMap: null } || !IsTargetKnown);

    public override void ResetLoader()
    {
        base.ResetLoader();
        Terrain?.WorldMapInit.Remove(OnTerrainLoaded);
    }

    protected override void Begin()
    {
        // If no load gets started, no event is awaited and the search begins at once.
        if (Terrain is { WorldMap: null } terrain && terrain.LoadWorldMap())
            terrain.WorldMapInit.Add(OnTerrainLoaded);
        else
            FindTarget();
    }

    private void OnTerrainLoaded(object? sender, EventArgs? args)
    {
        Terrain?.WorldMapInit.Remove(OnTerrainLoaded);
        FindTarget();
    }

    private void FindTarget()
    {
        if (IsTargetKnown)
        {
            Complete();
            return;
        }

        (int x, int y) = (stagingMarch!.Destination.x, stagingMarch.Destination.y);
        var task = new RealmRetrievePositionTask(stagingMarch.TargetRealm, stagingMarch.RealmUid, x, y);
        task.GridResponseEvent.Add((_, grid) => OnGrid(grid, x, y));
        if (!task.Execute())
            Fail("Unable to execute task, validation must have failed");
    }

    private void OnGrid(RealmGridData? grid, int x, int y)
    {
        // The answer may arrive after the loader was reset; the march must then stay untouched.
        if (!IsAwaited)
            return;
        if (grid == null)
        {
            Fail("Unable to read grid response, attempting to proceed to panel");
            return;
        }

        // A territory node goes before a location, and that before a city. An empty tile leaves
        // the target as it was.
        if ((grid.GetTerritoryNodeAt(x, y) ?? grid.GetLocationAt(x, y) ?? (IRealmLocation?)grid.GetCityAt(x, y)) is { } target)
            stagingMarch!.SetTarget(target);
        Complete();
    }

    private void Fail(string message)
    {
        LogUtils.LogError(message);
        Complete();
    }
}
