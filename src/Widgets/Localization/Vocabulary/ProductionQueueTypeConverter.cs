/*
 * Converts production queues to and from their subtypes through one table, logging a warning and
 * falling back to infantry in either direction when there is no match.
 */
namespace Solvane.Widgets.Localization;

/// <summary>Production queues as the documents name them.</summary>
public static class ProductionQueueTypeConverter
{
    internal static readonly SubtypeTable<ProductionQueueType> Subtypes = new SubtypeTable<ProductionQueueType>(
        OnUnknown.Warn("ProductionQueueType subtype [{0}] doesn't have a mapping!", ProductionQueueType.Infantry),
        OnUnknown.Warn("ProductionQueueType [{0}] doesn't have a subtype!", "infantry"))
        .AddRest(queue => queue.ToString().ToLowerInvariant());

    public static string Get(ProductionQueueType type) => Subtypes.Get(type);

    public static ProductionQueueType Get(string? subtype) => Subtypes.Get(subtype);
}
