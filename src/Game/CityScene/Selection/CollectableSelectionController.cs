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
        if (!this.Try(task))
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
