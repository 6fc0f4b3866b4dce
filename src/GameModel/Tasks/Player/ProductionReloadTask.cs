namespace Solvane.GameModel.Tasks;

/// <summary>
/// Fetches what the structures have produced. Where an order was still waiting for its answer as a minute began, the server has counted that
/// minute with other troops and structures.
/// </summary>
/// <param name="hasCollected">The player has collected another quantity on the server, and holds the difference.</param>
public sealed class ProductionReloadTask(bool hasCollected = false) : PlayerReloadTask("cities", "counters", "last_accessed_ts")
{
    private const string Generated = "_generated";

    /// <summary>Asks, if the minute that begins may have been another one for the server.</summary>
    internal static void AskAfterMinute()
    {
        if (IsUnderWay(one => IsDeed(one) && one.Params.Contains(WireWords.WishTime, StringComparison.Ordinal)))
            new ProductionReloadTask().Execute();
    }

    protected override void Replace(Player player, JsonData? result)
    {
        // Then this is asked for again.
        if (AreDeedsUnderWay || result.Get("last_accessed_ts").GetLong() is not (> 0 and var time))
            return;
        if (time / CommonTimeUtils.SecondsPerMinute != GameClient.Session?.GetResourceProducer()?.LastMinute)
        {
            new ProductionReloadTask(hasCollected).Execute();
            return;
        }

        foreach (JsonData? counter in result.Get("counters")?.Items ?? [])
        {
            if (counter.Get("subtype").GetString() is { } subtype && subtype.EndsWith(Generated, StringComparison.Ordinal))
                player.AdjustCounter(subtype, counter.Get(WireWords.Quantity).GetLong() - player.GetCounterQuantity(subtype));
        }

        foreach (JsonData? structure in (result.Get("cities")?.Items ?? []).SelectMany(city => city.Get("structures")?.Items ?? []))
        {
            if (player.cities.Select(city => city.GetStructureByUid(structure.Get(WireWords.Uid).GetLong())).FirstOrDefault(one => one != null) is { } own)
                Replace(player, own.CurrencySet, structure.Get("currencies"));
        }
    }

    private void Replace(Player player, CurrencySet produced, JsonData? goods)
    {
        foreach (Currency own in produced.GetCurrencies())
        {
            JsonData? known = goods?.Items.FirstOrDefault(one => one.Get("subtype").GetString() == own.subtype);
            long quantity = Math.Max(0, known.Get(WireWords.Quantity).GetLong(warn: false));
            if (hasCollected && quantity != own.Quantity)
                player.CurrencySet.Add(own.subtype, own.Quantity - quantity, RewardSource.Unknown);
            own.SetQuantity(quantity);
        }
    }
}
