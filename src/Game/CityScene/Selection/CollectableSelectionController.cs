/*
 * Claims the reward under a lifted finger for the player's current city. The object is hidden once
 * the request is under way, and the two handlers on the task decide what follows: success shows
 * the gain and destroys the object, failure makes it visible again.
 */
namespace Solvane.Game.CityScene;

/// <summary>Picks up the rewards that lie in the city.</summary>
public sealed class CollectableSelectionController : SelectionController
{
    public override ICurrentSelection? GetCurrentSelection() => null;

    protected override void OnFireButtonUp()
    {
        if (Pick(Layers.Mask("Collectables"))?.GetInParents<CityCollectableObject>() is { } found)
            HandleCollection(found);
    }

    private void HandleCollection(CityCollectableObject found)
    {
        if (Player.GetCurrentHome() is not { } city || found.GetResourceReward() is not { } reward)
            return;
        var task = new CollectResourceRewardTask(reward, city);
        // Both handlers are attached before the task is handed over, so no answer can come too
        // early for them.
        task.RequestReceivedEvent.Add((_, _) => ShowGain(found));
        task.RequestFailedEvent.Add((_, _) => Show(found, true));
        // If the task is not accepted, the object stays visible and can be tapped again.
        if (this.Try(task))
            Show(found, false);
    }

    /// <summary>A find disappears at once, and lies there again if the server refuses.</summary>
    private static void Show(CityCollectableObject found, bool shown)
    {
        if (!found.IsGone())
            found.Object.SetActive(shown);
    }

    private static void ShowGain(CityCollectableObject found)
    {
        // The object may have gone while the request was running; then there is no place left to
        // show the gain at.
        if (found.IsGone())
            return;
        long shards = found.GetResourceShardsReward();
        if (shards > 0)
            SoundManager.instance?.PlayCollectShardsSFX();
        WorldUIController? overlays = WorldUIController.Get();
        overlays?.ShowCollected(found.Transform.Position);
        overlays?.ShowGain(found.Transform.Position, CurrencyType.Shards, shards);
        SceneObject.Destroy(found.Object);
    }
}
