namespace Solvane.GameModel.Tasks;

/// <summary>
/// Fetches what the structures have produced, and how their heroes have rested. Where an order was still waiting for its answer as a minute
/// began, or news came after it, the server has counted that minute with other troops and structures.
/// </summary>
public sealed class ProductionReloadTask() : PlayerReloadTask("cities", "counters", "last_accessed_ts")
{
    private const string Generated = "_generated";
    private const string Collected = "collected";

    private static readonly TimeSpan moment = TimeSpan.FromSeconds(1);
    private static System.Threading.ITimer? later;

    /// <summary>Asks, if the minute that begins may have been another one for the server.</summary>
    internal static void AskAfterMinute()
    {
        if (IsUnderWay(one => IsDeed(one) && one.Params.Contains(WireWords.WishTime, StringComparison.Ordinal)))
            new ProductionReloadTask().Execute();
    }

    /// <summary>Asks, if the player hears only now of something that the server has counted a minute with.</summary>
    internal static void AskAfterNewsOf(long second)
    {
        if (GameClient.Session?.GetResourceProducer()?.LastMinute > second / CommonTimeUtils.SecondsPerMinute && !IsUnderWay(IsQuestion))
            new ProductionReloadTask().Execute();

        static bool IsQuestion(NetCommand one) => one.Command == CommandInterface.Player + WireWords.Load && one.Params.Contains("counters", StringComparison.Ordinal);
    }

    /// <summary>Asks, as the player has collected another quantity on the server, and holds the difference.</summary>
    internal static void AskAfterCollecting()
    {
        SessionCounterUtils.Adjust(Collected, 1);
        new ProductionReloadTask().Execute();
    }

    /// <summary>Only time brings two clocks together that stand before and behind the beginning of a minute.</summary>
    private static void AskLater()
    {
        later?.Dispose();
        later = TimerManager.Clock.CreateTimer(
            _ => MessageQueue.InvokeAction(() => new ProductionReloadTask().Execute()), null, moment, Timeout.InfiniteTimeSpan);
    }

    protected override void Replace(Player player, JsonData? result)
    {
        // Then this is asked for again.
        if (AreDeedsUnderWay || result.Get("last_accessed_ts").GetLong() is not (> 0 and var time))
            return;
        if (time / CommonTimeUtils.SecondsPerMinute != GameClient.Session?.GetResourceProducer()?.LastMinute)
        {
            AskLater();
            return;
        }

        bool hasCollected = HasCollected();
        foreach (string currency in player.CurrencySet.GetCurrencies().ConvertAll(one => one.subtype))
        {
            JsonData? counter = result.Get("counters")?.Items.FirstOrDefault(one => one.Get("subtype").GetString() == currency + Generated);
            long missing = Math.Max(0, counter.Get(WireWords.Quantity).GetLong(warn: false)) - player.GetCounterQuantity(currency + Generated);
            if (missing == 0)
                continue;
            player.AdjustCounter(currency + Generated, missing);
            if (hasCollected)
                player.CurrencySet.Add(currency, missing, RewardSource.Unknown);
        }

        foreach (JsonData? structure in (result.Get("cities")?.Items ?? []).SelectMany(city => city.Get("structures")?.Items ?? []))
        {
            if (player.cities.Select(city => city.GetStructureByUid(structure.Get(WireWords.Uid).GetLong())).FirstOrDefault(one => one != null) is not { } own)
                continue;
            Replace(player, own.CurrencySet, structure.Get("currencies"), hasCollected);
            foreach (Hero hero in own.heroes)
                Replace(hero, structure.Get("heroes")?.Items.FirstOrDefault(one => one.Get(WireWords.Uid).GetLong() == hero.UniqueIdObject.GetUniqueId()));
        }
    }

    /// <summary>Whoever has fallen before the minute has not rested in it.</summary>
    private static void Replace(Hero hero, JsonData? known)
    {
        int energy = (int)Math.Max(0, known.Get("energy").GetLong(warn: false));
        if (known == null || energy == hero.Energy)
            return;
        hero.Energy = energy;
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEnergyChangedEvent());
    }

    /// <summary>Whichever question is answered first mends what the player holds.</summary>
    private static bool HasCollected()
    {
        long times = SessionCounterUtils.GetCounters()?.Adjust(Collected, 0) ?? 0;
        SessionCounterUtils.Adjust(Collected, -times);
        return times > 0;
    }

    private static void Replace(Player player, CurrencySet produced, JsonData? goods, bool hasCollected)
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
