/*
 * Carries alliance cache events, either with the cache concerned or with the result of collecting.
 */
namespace Solvane.GameModel.Events;

public sealed class AllianceCacheEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    Cache cache) : AllianceEventArgs(alliance, eventType)
{
    public readonly Cache cache = cache;
}

public sealed class AllianceCacheCollectResultEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    CacheCollectResult? result) : AllianceEventArgs(alliance, eventType)
{
    public readonly CacheCollectResult? result = result;

    /// <summary>
    /// False for a missing result, missing rewards and an empty list alike.
    /// </summary>
    public bool HasRewards => result?.rewards is { Count: > 0 };
}
