/*
 * Claims part of a cache or dismisses an expired one, changing the player's caches before the
 * server has answered. OnExecute applies the change and keeps a CacheTransaction, which
 * OnRequestFailed uses if the request fails. Rewards are not guessed in advance: OnRequestReceived
 * grants them from the server's answer.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Opens some of a cache, or throws away one that is too old.</summary>
public sealed class AllianceCacheTask(Cache cache, int cacheId, AllianceCacheTask.CacheTaskType taskType, int quantity = 0) : BaseTask
{
    /// <summary>
    /// Null until OnExecute has run, hence the null check when a request fails.
    /// </summary>
    private CacheTransaction? change;

    public enum CacheTaskType
    {
        Claim = 0,
        Dismiss = 1,
    }

    public AllianceCacheTask(Cache cache, int cacheId, int quantity)
        : this(cache, cacheId, CacheTaskType.Claim, quantity)
    {
    }

    /// <summary>
    /// The two types exclude each other: a claim needs a cache that has not expired, a dismissal
    /// one that has. A claim must also ask for at least 1 and no more than the cache holds or the
    /// limit allows.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer()?.HasAlliance() == true
        && !CacheRefreshTask.IsListUnknown
        && taskType switch
        {
            CacheTaskType.Claim => quantity >= 1 && quantity <= cache.Quantity && quantity <= SharedPlayerUtils.GetCacheLimit(-1)
                && !cache.IsExpired(),
            CacheTaskType.Dismiss => cache.IsExpired(),
            _ => false,
        };

    protected override bool OnExecute()
    {
        Player player = Player.GetCurrentPlayer()!;
        // Created before the caches are touched, so that it precedes the change it has to take
        // back.
        change = new CacheTransaction(player);
        // Claiming 2 of 5 leaves 3, while claiming 5 of 5 removes the cache, so none stays with
        // quantity 0. A dismissal removes it whatever the quantity.
        if (taskType == CacheTaskType.Dismiss || cache.Quantity == quantity)
            player.caches.Remove(cache);
        else
            cache.Quantity -= quantity;
        CorePlayerEvents.FireAllianceEvent(new AllianceCacheEventArgs(
            player.NetworkAlliance,
            taskType == CacheTaskType.Claim ? AllianceEventType.CacheClaim : AllianceEventType.CacheDismissed,
            cache));
        return true;
    }

    /// <summary>
    /// Only the dismissal is marked recoverable, and it sends no quantity.
    /// </summary>
    protected override NetCommand CreateNetCommand() => taskType == CacheTaskType.Claim
        ? TaskCommand.Cache(WireWords.Claim).Add(WireWords.CacheId, cacheId).Add(WireWords.Quantity, quantity).Build()
        : TaskCommand.Cache(WireWords.Dismiss).Add(WireWords.CacheId, cacheId).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (taskType != CacheTaskType.Claim || Player.GetCurrentPlayer() is not { Controller: { } controller } player)
            return;
        if (request.Answer.Get(WireWords.Rewards) is not { } drawn)
        {
            LogUtils.LogWarning("No data attached to response");
            return;
        }

        // An empty list is an error only if the server did send entries; an empty answer ends
        // quietly.
        List<Reward> rewards = RandomRewards.Read(drawn);
        if (rewards.Count == 0)
        {
            if (drawn.Count > 0)
                LogUtils.LogError("Missing random reward mold for cache: " + cache.subtype);
            return;
        }

        // Granted before the event is fired, so listeners find the rewards already given.
        rewards.ForEach(reward => controller.GrantReward(reward, RewardSource.Cache));
        var result = new CacheCollectResult(rewards, [new CollectedCache(cacheId, cache.subtype, quantity, rewards)]);
        CorePlayerEvents.FireAllianceEvent(
            new AllianceCacheCollectResultEventArgs(player.NetworkAlliance, AllianceEventType.ClaimCacheResponse, result));
    }

    protected override void OnRequestFailed(NetCommandRequest request) => change?.TakeBack(request);
}
