namespace Solvane.GameModel.Rules;

/// <summary>Adds what a source gives to the totals of those stats that are asked for.</summary>
public static class StatQueryUtils
{
    public static void HandleStats(StatStruct[] totals, IReadOnlyList<Stat?> stats)
    {
        for (int i = 0; i < stats.Count; i++)
        {
            if (stats[i] is { } stat)
                Add(totals, stat.subtype, stat.Value, stat.Modifier);
        }
    }

    /// <summary>Buffs count while they run, from their first second to the one before their last.</summary>
    public static void HandleBuffs(StatStruct[] totals, IReadOnlyList<Buff?> buffs, long time)
    {
        for (int i = 0; i < buffs.Count; i++)
        {
            if (buffs[i] is { } buff && buff.RunsAt(time))
                Add(totals, buff.subtype, buff.Value, buff.Modifier);
        }
    }

    public static void HandlePermanentBuffs(StatStruct[] totals, IReadOnlyList<Buff?>? buffs)
    {
        for (int i = 0; i < (buffs?.Count ?? 0); i++)
        {
            if (buffs![i] is { } buff)
                Add(totals, buff.subtype, buff.Value, buff.Modifier);
        }
    }

    /// <summary>Totals that start from each currency's own stat, in the order of the currencies.</summary>
    internal static StatStruct[] Create(IReadOnlyList<Currency> currencies, string prefix, string suffix) =>
        [.. currencies.Select(currency => new StatStruct(GetMold(prefix + currency.subtype + suffix)))];

    internal static void Reset(StatStruct[] totals)
    {
        for (int i = 0; i < totals.Length; i++)
            totals[i] = new StatStruct(totals[i].mold);
    }

    // A currency without its stats is produced as its structures say, and cannot be stored.
    private static StatMold GetMold(string subtype)
    {
        if (MoldManager.Get()?.FindMold<StatMold>(subtype) is { } mold)
            return mold;
        LogUtils.LogError($"Stat {subtype} not defined for generated currency.");
        return new StatMold { subtype = subtype };
    }

    private static void Add(StatStruct[] totals, string subtype, double value, double modifier)
    {
        for (int i = 0; i < totals.Length; i++)
        {
            if (totals[i].subtype != subtype)
                continue;
            totals[i].value += value;
            totals[i].modifier += modifier;
        }
    }
}
