namespace Solvane.Game.CityPanels;

/// <summary>
/// What raises and lowers the current player's income of a currency, part by part. Each part is a share of the base income, rounded down.
/// </summary>
/// <example><code>
/// var shares = new IncomeShares(CurrencyType.Food, baseIncome);
/// long total = baseIncome + shares.Research + shares.Hero + shares.Boost + shares.Vip;
/// </code></example>
public sealed class IncomeShares(CurrencyType currency, long baseIncome)
{
    private readonly Player? player = Player.GetCurrentPlayer();
    private readonly string? modifier = GetCurrencyModifierStat(currency);

    public long Research => OfSum(player?.research.SelectMany(one => one.GetCurrentLevel()?.stats ?? []));

    /// <summary>What the skills of a living hero give.</summary>
    public long Hero => OfSum(player?.GetHeroAlive()?.skills.SelectMany(one => one.GetCurrentLevel()?.stats ?? []));

    public long Boost => Of(Buffs.FirstOrDefault(one => one.Modifier > 0));

    /// <summary>What a missile has left behind, or an item of an enemy: below 0, or 0 without one.</summary>
    public long Penalty => Of(Buffs.FirstOrDefault(one => one is { Source: BuffSourceType.Nuke or BuffSourceType.Item, Modifier: < 0 } && one.IsActive()));

    public long Vip => Of(player?.GetCurrentVipLevel()?.stats.FindLast(Matches));

    public long Title => player?.Title?.stats.Where(Matches).Sum(Of) ?? 0;

    /// <summary>What the hero wears.</summary>
    public long Equipment => player?.GetHero()?.equipped.SelectMany(one => one.GetCurrentLevel()?.stats ?? []).Where(Matches).Sum(Of) ?? 0;

    public long Structures => player == null || modifier == null
        ? 0
        : SharedCityUtils.GetAllCitiesStructureResourceBonus(baseIncome, player.cities, modifier);

    /// <summary>All buffs of this income, for windows that count others than the first.</summary>
    public IEnumerable<Buff> Buffs => player?.BuffManager.GetBuffs().Where(one => one.subtype == modifier) ?? [];

    /// <summary>Null for a currency that nothing produces.</summary>
    public static string? GetCurrencyModifierStat(CurrencyType currency) => currency switch
    {
        CurrencyType.Tech or CurrencyType.Food or CurrencyType.Oil or CurrencyType.Alloy or CurrencyType.Neutronium =>
            CurrencyTypeConverter.Get(currency) + Currency.GenerateModifier,
        _ => null,
    };

    public long Of(Buff? buff) => buff == null ? 0 : Share(buff.Modifier);

    public long Of(Stat? stat) => stat == null ? 0 : Share(stat.Modifier);

    private long OfSum(IEnumerable<Stat>? stats) => stats == null ? 0 : Share(stats.Where(Matches).Sum(one => one.Modifier));

    private long Share(double part) => GameMath.Floor(part * baseIncome);

    private bool Matches(Stat stat) => stat.subtype == modifier;
}
