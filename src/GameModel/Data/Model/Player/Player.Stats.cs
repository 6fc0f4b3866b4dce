namespace Solvane.GameModel.Data;

/// <content>The numbers that many sources raise. They are summed whenever they are asked for.</content>
public partial class Player
{
    private Stat? scratch;
    private SearchResult<Stat>? addToScratch;

    [From("title")] public Title? Title { get; set; }

    /// <summary>The player's total of a stat, so many seconds from now; null for one that is not defined.</summary>
    public Stat? CalculateStat(string subtype, long offset = 0)
    {
        if (GetStatMold(subtype) is not { } mold)
            return null;
        var total = new Stat(mold);
        AddSources(total, total.Add, offset);
        // What comes to nothing must not look as if something had lowered it.
        total.Modifier = GameMath.Round(total.Modifier);
        return total;
    }

    /// <summary>The same as one number, its modifier counted in; 0 for a stat that is not defined.</summary>
    public double GetStatValue(string subtype, long offset = 0)
    {
        if (GetStatMold(subtype) is not { } mold)
            return 0;
        // Rules ask for hundreds of values in a frame, so the sum has its one place.
        scratch ??= new Stat(mold);
        addToScratch ??= scratch.Add;
        (scratch.subtype, scratch.Value, scratch.Modifier) = (mold.subtype, mold.value, mold.modifier);
        AddSources(scratch, addToScratch, offset);
        return scratch.CalculateValue();
    }

    /// <summary>Hands every source of stats to the query.</summary>
    public void QueryStats(IStatQuery? query, long offset = 0)
    {
        if (query == null)
            return;
        GetCurrentVipLevel()?.QueryStats(query);
        GetKnownAlliance()?.QueryStats(query);
        foreach (City city in cities)
        {
            UpgradeExtensions.QueryStats(city.structures, query);
            UpgradeExtensions.QueryStats(city.equipped, query);
        }
        QueryHeroStats(query);
        UpgradeExtensions.QueryStats(research, query);
        Title?.QueryStats(query);
        BuffManager.QueryBuffs(query, offset);
        if (RealmWar?.IsWinner(HomeRealm) == true)
            query.HandlePermanentBuffs(RealmWar.winnerBuffs);
    }

    /// <summary>The stat as the heroes at home and on marches have it.</summary>
    public void CalculateHeroStats(SearchResult<Stat> searchResult, string subtype)
    {
        foreach (City city in cities)
        {
            if (city.GetPrimaryHeroStructure() is not { } structure)
                continue;
            foreach (Hero hero in structure.heroes)
                SharedHeroUtils.CalculateHeroStat(searchResult, hero, subtype);
        }
        foreach (March march in marches)
            SharedHeroUtils.CalculateHeroStat(searchResult, march.Hero, subtype);
    }

    public void QueryHeroStats(IStatQuery query)
    {
        foreach (City city in cities)
        {
            if (city.GetPrimaryHeroStructure() is not { } structure)
                continue;
            foreach (Hero hero in structure.heroes)
                SharedHeroUtils.QueryHeroStat(query, hero);
        }
        foreach (March march in marches)
            SharedHeroUtils.QueryHeroStat(query, march.Hero);
    }

    /// <summary>How much of the currency all cities together store.</summary>
    public long GetStorageLimit(string currencySubtype)
    {
        bool isStored = MoldManager.Get()?.FindMold<CurrencyMold>(currencySubtype)?.req_storage == true;
        double modifier = isStored ? GetStatValue($"structure_{currencySubtype}_storage_modifier") : 1;
        long limit = 0;
        foreach (City city in cities)
            limit += city.GetStorageLimit(currencySubtype, modifier);
        return limit;
    }

    public bool HasItemAtMaxQuantity(string itemSubtype, int maxQuantity) => Inventory.GetQuantityAll(itemSubtype) >= maxQuantity;

    private static StatMold? GetStatMold(string subtype)
    {
        StatMold? mold = MoldManager.Get()?.FindMold<StatMold>(subtype);
        if (mold == null)
            LogUtils.LogError($"Stat {subtype} not defined for Player.");
        return mold;
    }

    private void AddSources(Stat total, SearchResult<Stat> add, long offset)
    {
        string subtype = total.subtype;
        total.Add(GetCurrentVipLevel()?.GetStat(subtype));
        total.Add(GetKnownAlliance()?.GetStat(subtype));
        foreach (City city in cities)
        {
            UpgradeExtensions.FindStats(city.structures, add, subtype);
            UpgradeExtensions.FindStats(city.equipped, add, subtype);
        }
        CalculateHeroStats(add, subtype);
        UpgradeExtensions.FindStats(research, add, subtype);
        total.Add(Title?.GetStat(subtype));
        BuffManager.ApplyRelativeBuffs(total, offset);
        if (RealmWar?.IsWinner(HomeRealm) == true)
            total.ApplyBuffs(RealmWar.winnerBuffs);
    }

    // Sums must not make the client ask the server for anything.
    private Alliance? GetKnownAlliance() => HasAlliance() ? GetAllianceContainer(GetAllianceUid())?.GetCachedAllianceWithoutLookup() : null;
}
