/*
 * Keeps one list of shown marches in step with march events and with the camera. OnMarchEvent
 * sends each event to a method that adds, redraws, fights or completes a march, while UpdateCamera
 * stores the visible grids and goes over the list. Drawing depends on IsVisible, so a march can be
 * listed long before it has a scene object. Battles go through Fight, which starts at most one for
 * each listed march. After Destroy the flag stays set, and events, spawning and drawing do
 * nothing.
 */
namespace Solvane.ClientCore.WorldMap;

/// <summary>Keeps the marches on the map: the player's own, and those of others that cross what is in view.</summary>
public abstract class CoreWorldMapMarchController
{
    private readonly List<AbstractWorldMapMarch> marches = [];
    /// <summary>
    /// While this is null, IsVisible lets each march through.
    /// </summary>
    private IReadOnlyList<RealmVectorStruct>? grids;
    /// <summary>
    /// Kept so that the handler is removed from the very slot it was added to.
    /// </summary>
    private EventSlot<MarchEventArgs>? heard;
    private bool destroyed;

    public void HandleEnabled()
    {
        heard = CorePlayerEvents.Get()?.MarchDelegate;
        heard?.Add(OnMarchEvent);
    }

    public void HandleDisabled()
    {
        heard?.Remove(OnMarchEvent);
        (heard, grids) = (null, null);
    }

    /// <summary>The marches stay for the scene to take along.</summary>
    public void Destroy()
    {
        // Set first, so that nothing is drawn or spawned from here on. The list is then emptied
        // without destroying its marches, in contrast to ClearMarches.
        destroyed = true;
        HandleDisabled();
        marches.Clear();
    }

    /// <param name="visibleGrids">The grids that are in view.</param>
    public void UpdateCamera(IReadOnlyList<RealmVectorStruct>? visibleGrids)
    {
        grids = visibleGrids;
        UpdateMarches();
    }

    public void UpdateMarches()
    {
        if (destroyed)
            return;
        int count = marches.Count;
        // Drawing may change the list. The smaller of both counts keeps the index in range when it
        // shrinks, from 5 to 4 for example, and leaves marches added meanwhile for the next pass.
        for (int i = 0; i < Math.Min(count, marches.Count); i++)
        {
            AbstractWorldMapMarch shown = marches[i];
            if (!IsVisible(shown))
                continue;
            // A march in the scene is only moved on; one that has just come into view gets its
            // object first.
            if (shown.HasWorldObject())
                shown.UpdateWorldObject(forceInit: false);
            else
                OnUpdateVisuals(shown, forceUpdate: true);
        }
    }

    /// <summary>
    /// Goes over a copy, so the player's own collection may change while marches are spawned.
    /// </summary>
    public void SpawnMarches(Player player) => player.marches.ToList().ForEach(march => SpawnMarch(player, march));

    /// <summary>Shows a march, or shows it anew; false when it has no place on the map.</summary>
    public virtual bool SpawnMarch(Player player, March march)
    {
        if (destroyed)
            return false;
        if (march.Stage == MarchStage.Staging)
        {
            LogUtils.LogWarning("March still in staging mode, unable to spawn march");
            return false;
        }
        // A hidden march, or one that is back home, is taken off if it was listed. RemoveMarch may
        // still start a battle for a hidden one that is marching or interacting.
        if (march.Hidden || (march.Stage == MarchStage.Returning && march.IsStageComplete()))
        {
            RemoveMarch(player.UniqueId, march.Id);
            return false;
        }
        AbstractWorldMapMarch? shown = GetMarch(player, march);
        if (shown == null)
            marches.Add(shown = CreateWorldMarch(player, march));
        // Does nothing for a march out of view. It is listed all the same, and UpdateMarches draws
        // it later.
        UpdateWorldMarch(shown);
        if (march.Stage == MarchStage.Interacting)
            Fight(shown);
        return true;
    }

    public virtual void ResumeMarch(Player player, March march)
    {
        // Marches of others are added when missing. Own ones are only redrawn, and only if the
        // player still has them.
        if (!Player.IsCurrentPlayer(player.UniqueId))
        {
            SpawnMarch(player, march);
        }
        else if (player.GetMarch(march.Id) != null)
        {
            UpdateWorldMarch(GetMarch(player, march));
        }
        else
        {
            LogUtils.LogWarning($"Player doesn't have this march#{march.Id} intent: {march.Intent} Stage: {march.Stage}");
            // Only ever raised: with 12 stored, march 15 makes it 15 and march 9 leaves it at 12.
            player.LastMarchId = Math.Max(player.LastMarchId, march.Id);
        }
    }

    /// <summary>Shows the marches of a player as those of whoever they are now.</summary>
    public void SetOwner(Player owner)
    {
        foreach (AbstractWorldMapMarch shown in marches)
        {
            if (shown.player.UniqueId == owner.UniqueId)
                shown.SetOwner(owner);
        }
    }

    /// <summary>Takes a march off the map; one that was fighting, or about to, leaves its battle behind.</summary>
    public void RemoveMarch(long playerUid, long marchId)
    {
        if (destroyed || GetMarch(playerUid, marchId) is not { } shown)
            return;
        // Comes before Destroy, so that CreateBattle still gets the march with its scene object.
        // Fight itself skips one that has fought already.
        if (shown.March.Stage is MarchStage.Marching or MarchStage.Interacting)
            Fight(shown);
        shown.Destroy(immediate: false);
        marches.Remove(shown);
    }

    /// <summary>Takes off a march that has come home.</summary>
    public void DespawnMarch(Player player, March march)
    {
        // While Destroy answers false the march stays listed and no event is fired, so a later
        // call can finish the job.
        if (GetMarch(player, march) is not { } shown || !shown.Destroy(immediate: false))
            return;
        marches.Remove(shown);
        CorePlayerEvents.FireWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.MarchDespawned, march));
    }

    public virtual void InteractMarch(Player player, March march)
    {
        if (GetMarch(player, march) is { } shown)
            Fight(shown);
    }

    public virtual void ReturnMarch(Player player, March march) => UpdateWorldMarch(GetMarch(player, march));

    /// <summary>Draws a march anew, if it is in view.</summary>
    public void UpdateWorldMarch(AbstractWorldMapMarch? shown)
    {
        if (shown != null && IsVisible(shown))
            OnUpdateVisuals(shown, forceUpdate: true);
    }

    public void ClearMarches()
    {
        marches.ForEach(static shown => shown.Destroy(immediate: true));
        marches.Clear();
    }

    public IReadOnlyList<AbstractWorldMapMarch> GetMarches() => marches;

    /// <summary>
    /// The id is compared as well, since the same march may arrive as another instance.
    /// </summary>
    public AbstractWorldMapMarch? GetMarch(Player player, March march) =>
        marches.Find(one => one.player.UniqueId == player.UniqueId && (one.March == march || one.March.Id == march.Id));

    public AbstractWorldMapMarch? GetMarch(long playerUid, long marchId) =>
        marches.Find(march => march.player.UniqueId == playerUid && march.March.Id == marchId);

    /// <summary>
    /// The first match in the order of adding wins, whoever owns it.
    /// </summary>
    public AbstractWorldMapMarch? GetMarchByDestination(int x, int y, MarchStage stage) =>
        marches.Find(march => march.March.DestinationX == x && march.March.DestinationY == y && march.March.Stage == stage);

    /// <summary>A march that is at a tile, or will be there in that many seconds.</summary>
    public AbstractWorldMapMarch? GetArrivingMarch(int x, int y, int graceSeconds) => marches.Find(one =>
        one.March.DestinationX == x && one.March.DestinationY == y && (one.March.Stage == MarchStage.Interacting || one.GetClientState() switch
        {
            { Stage: MarchStage.Interacting } => true,
            { Stage: MarchStage.Marching } seen => seen.ClientTimeRemaining <= graceSeconds,
            _ => one.March.Stage == MarchStage.Marching && one.March.GetStageTimeRemaining() <= graceSeconds,
        }));

    protected abstract AbstractWorldMapMarch CreateWorldMarch(Player player, March march);

    /// <summary>Shows a fight at the march's destination.</summary>
    protected abstract void CreateBattle(AbstractWorldMapMarch shown);

    protected abstract void MarchComplete(Player player, March march);

    protected virtual void OnUpdateVisuals(AbstractWorldMapMarch shown, bool forceUpdate)
    {
        if (destroyed)
            return;
        // Called for its effect: it makes the scene object on first use and keeps it, so the
        // update has something to draw.
        shown.GetWorldObject();
        shown.UpdateWorldObject(forceUpdate);
    }

    private void OnMarchEvent(object? sender, MarchEventArgs args)
    {
        if (destroyed || args.player is not Player player || args.march.IsInstant())
            return;
        switch (args.eventType)
        {
            case MarchEventType.MarchStart or MarchEventType.MarchRecall:
                SpawnMarch(player, args.march);
                break;
            case MarchEventType.MarchResume:
                ResumeMarch(player, args.march);
                break;
            case MarchEventType.MarchArrival or MarchEventType.MarchInteract:
                InteractMarch(player, args.march);
                break;
            case MarchEventType.MarchComplete:
                MarchComplete(player, args.march);
                break;
            case MarchEventType.MarchReturning:
                ReturnMarch(player, args.march);
                break;
        }
    }

    /// <summary>A march fights once, from its arrival on. Several events tell of it, and some of them only when it is over.</summary>
    private void Fight(AbstractWorldMapMarch shown)
    {
        // HasFought is set before CreateBattle, so a call that comes back here during it starts no
        // second battle.
        if (shown.HasFought || !SharedMarchUtils.IsCombatIntent(shown.March.Intent))
            return;
        shown.HasFought = true;
        CreateBattle(shown);
    }

    /// <summary>Own marches always count as visible, and those that are in the scene already.</summary>
    private bool IsVisible(AbstractWorldMapMarch shown)
    {
        if (destroyed)
            return false;
        // Without grids or crossed grid nodes there is nothing to compare, so the march counts as
        // visible.
        if (grids == null || shown.March.intersects.Count == 0 || shown.HasWorldObject())
            return true;
        // Without a current player, no march that gets this far is visible.
        return Player.GetCurrentPlayer() is { } player && (shown.player.UniqueId == player.UniqueId || IsCrossing(shown.March, grids));
    }

    /// <summary>
    /// One shared grid is enough: a march crossing (3, 4) is seen when the grids in view are (2, 4)
    /// and (3, 4).
    /// </summary>
    private static bool IsCrossing(March march, IReadOnlyList<RealmVectorStruct> grids)
    {
        foreach (GridNode crossed in march.intersects)
        {
            for (int i = 0; i < grids.Count; i++)
            {
                if (grids[i].x == crossed.X && grids[i].y == crossed.Y)
                    return true;
            }
        }
        return false;
    }
}
