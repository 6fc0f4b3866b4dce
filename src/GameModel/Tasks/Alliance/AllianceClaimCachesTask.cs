/*
 * Sends the server an order to open a number of caches and pays out the rewards listed in its
 * answer. OnExecute only announces the claim; nothing is granted until OnRequestReceived has read
 * the results. The derived class also takes the caches out of the player's list before the answer
 * comes, and keeps a CacheTransaction so that a failed request can put them back.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Opens a number of caches, whichever they are.</summary>
public class AllianceClaimCachesTask(int cachesClaimed) : BaseTask
{
    protected readonly int cachesClaimed = cachesClaimed;

    /// <summary>
    /// The comparison with true makes a missing player fail like one without an alliance. A count
    /// of 0 or less is refused.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer()?.HasAlliance() == true
        && !CacheRefreshTask.IsListUnknown
        && cachesClaimed >= 1
        && cachesClaimed <= SharedPlayerUtils.GetCacheLimit(-1);

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return false;
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(player.NetworkAlliance, AllianceEventType.ClaimCaches));
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.ClaimCaches).Add(WireWords.Quantity, cachesClaimed).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { Controller: { } controller } player)
            return;
        // Without a list of results nothing is granted and no response event is fired.
        if (request.Answer.Get(WireWords.Results) is not { IsArray: true } results)
        {
            LogUtils.LogError("No results attached to response");
            return;
        }

        var rewards = new List<Reward>();
        var collected = new List<CollectedCache>();
        foreach (JsonData? result in results.Items)
        {
            string subtype = result.Get("cache_subtype").GetString() ?? "";
            if (result.Get("reward") is not { IsArray: true } drawn)
            {
                // Only this entry is skipped; the caches after it still pay their rewards.
                LogUtils.LogError("Could not find subtype for cache " + subtype);
                continue;
            }

            foreach (Reward reward in RandomRewards.Read(drawn))
            {
                controller.GrantReward(reward, RewardSource.Cache);
                rewards.Add(reward);
            }

            collected.Add(new CollectedCache(-1, subtype, result.Get("cache_quantity").GetInt(), rewards));
        }

        CorePlayerEvents.FireAllianceEvent(new AllianceCacheCollectResultEventArgs(
            player.NetworkAlliance, AllianceEventType.ClaimCacheResponse, new CacheCollectResult(rewards, [.. collected])));
    }
}

/// <summary>Takes the newest caches first, and those that are too old last.</summary>
public sealed class AllianceClaimCachesTaskSLV(int cachesClaimed) : AllianceClaimCachesTask(cachesClaimed)
{
    /// <summary>
    /// Stays null until OnExecute has found a player, so a failure before that has nothing to take
    /// back.
    /// </summary>
    private CacheTransaction? change;

    /// <summary>What was taken of each kind.</summary>
    public List<(Cache Cache, int Quantity)> Taken { get; } = [];

    /// <summary>Some may have been opened, or be too old, since they were counted.</summary>
    public override bool Validate() => base.Validate() && Player.GetCurrentPlayer()!.GetClaimableCaches() >= cachesClaimed;

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return false;
        // Must be made before the loop below lowers quantities and removes entries, as it is what
        // a failed request is undone with.
        change = new CacheTransaction(player);
        int left = cachesClaimed;
        // False sorts before true, so caches that are still good come first. The loop runs over a
        // copy because it removes emptied entries from the list. To claim 5 from entries of 3 and
        // 4, it takes 3 and removes the first, then takes 2 and leaves 2.
        foreach (Cache cache in player.caches.OrderBy(one => one.IsExpired()).ThenByDescending(one => one.CreatedTime).ToArray())
        {
            int taken = Math.Min(left, cache.Quantity);
            if (taken < 1)
                continue;
            Taken.Add((cache, taken));
            left -= taken;
            cache.Quantity -= taken;
            if (cache.Quantity < 1)
                player.caches.Remove(cache);
        }

        return base.OnExecute();
    }

    protected override void OnRequestFailed(NetCommandRequest request) => change?.TakeBack(request);
}
