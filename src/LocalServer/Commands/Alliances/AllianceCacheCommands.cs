/*
 * Opens a player's alliance caches or throws them away, one kind at a time or across all kinds.
 * The handlers find and check the caches, and the tasks change them. Rewards are drawn here
 * through Draw, which both opening commands share, and go into the reply.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Opens caches of one kind.</summary>
public sealed class AllianceCacheClaim() : AllianceCommand(CommandInterface.Cache + WireWords.Claim)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        int id = call.Parameters.Int(WireWords.CacheId);
        Cache cache = Known(player.caches.At(id), "cache");
        int quantity = ReadQuantity(call);
        // An expired cache is refused before the task is made, so no rewards are drawn for it.
        return cache.IsExpired()
            ? OutOfStep("The cache is too old.")
            : Do(new AllianceCacheTask(cache, id, quantity), () => new JsonData { [WireWords.Rewards] = Draw(cache, quantity) });
    }

    /// <summary>What is in so many of these caches.</summary>
    internal static JsonData Draw(Cache cache, int quantity) =>
        Luck.Draw([.. (MoldManager.Get()!.FindMold<CacheMold>(cache.subtype)?.rewards ?? []).Select(one => one.GetMold()!)], quantity);
}

/// <summary>Throws a cache away that is too old.</summary>
public sealed class AllianceCacheDismiss() : AllianceCommand(CommandInterface.Cache + WireWords.Dismiss)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        int id = call.Parameters.Int(WireWords.CacheId);
        // The same task as for opening, told by its type to dismiss; the reply holds no rewards.
        return Do(new AllianceCacheTask(Known(player.caches.At(id), "cache"), id, AllianceCacheTask.CacheTaskType.Dismiss));
    }
}

/// <summary>Opens a number of caches.</summary>
public sealed class AllianceClaimCaches() : AllianceCommand(CommandInterface.Player + WireWords.ClaimCaches)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        int quantity = ReadQuantity(call);
        // Only caches that have not expired count, whatever their kind. With 3 and 2 fresh ones
        // and 4 expired, a request for 5 goes on and one for 6 is refused.
        if (player.caches.Where(cache => !cache.IsExpired()).Sum(cache => cache.Quantity) < quantity)
            return OutOfStep("The player does not have so many caches.");
        var task = new AllianceClaimCachesTaskSLV(quantity);
        // The reply is given as a function because Taken depends on the task's run. Each entry
        // pairs a cache with the quantity taken from it, and gets its own draw.
        return Do(task, () => new JsonData
        {
            [WireWords.Results] = JsonData.NewArray(task.Taken.Select(one => new JsonData
            {
                ["cache_subtype"] = one.Cache.subtype,
                ["cache_quantity"] = one.Quantity,
                ["reward"] = AllianceCacheClaim.Draw(one.Cache, one.Quantity),
            })),
        });
    }
}

/// <summary>Throws all caches away that are too old.</summary>
public sealed class AllianceDismissCaches() : AllianceCommand(CommandInterface.Player + WireWords.DismissCaches)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        var task = new AllianceDismissCachesTask();
        // Dismissed is read inside the function for the same reason: the number is known only
        // after the task has run.
        return Do(task, () => new JsonData { [WireWords.Quantity] = task.Dismissed });
    }
}
