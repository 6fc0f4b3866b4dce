namespace Solvane.GameModel.Data;

/// <summary>What came out of the caches that were claimed together.</summary>
public sealed record CacheCollectResult(List<Reward> rewards, CollectedCache[] collectedCaches);

public sealed record CollectedCache(int cacheId, string subtype, int quantity, List<Reward> rewards);
