namespace Solvane.Game.CityPanels;

/// <summary>
/// What raises and lowers the current player's income of a currency, part by part. Each part is a share of the base income, rounded down.
/// <see cref="SharedStructureUtils.GetIncomePerHour"/> knows what really comes in.
/// </summary>
/// <example><code>
/// var shares = new IncomeShares(CurrencyType.Food, baseIncome);
/// researchBonusValue.Text = Format(shares.Research);
/// </code></example>
public sealed class IncomeShares(CurrencyType currency, long baseIncome)
{
    private readonly Player? player = Player.GetCurrentPlayer();
    private readonly string? modifier = GetCurrencyModifierStat(currency);

    public long Research => OfSum(player?.research.SelectMany(research => research.GetCurrentLevel()?.stats ?? []));

    /// <summary>What the skills of a living hero give.</summary>
    public long Hero => OfSum(player?.GetHeroAlive()?.skills.SelectMany(skill => skill.GetCurrentLevel()?.stats ?? []));

    /// <summary>Items, operations and landmarks, all at once.</summary>
    public long Boost => Share(Buffs.Where(buff => buff.Modifier > 0).Sum(buff => buff.Modifier));

    /// <summary>What a missile has left behind, or an item of an enemy: below 0, or 0 without one.</summary>
    public long Penalty => Share(Buffs.Where(buff => buff.Modifier < 0).Sum(buff => buff.Modifier));

    public long Vip => Of(player?.GetCurrentVipLevel()?.stats.FindLast(Matches));

    public long Title => player?.Title?.stats.Where(Matches).Sum(Of) ?? 0;

    /// <summary>What a living hero wears.</summary>
    public long Equipment =>
        player?.GetHeroAlive()?.equipped.SelectMany(one => one.GetCurrentLevel()?.stats ?? []).Where(Matches).Sum(Of) ?? 0;

    public long Structures => player == null || modifier == null
        ? 0
        : SharedCityUtils.GetAllCitiesStructureResourceBonus(baseIncome, player.cities, modifier);

    /// <summary>Null for a currency that nothing produces.</summary>
    public static string? GetCurrencyModifierStat(CurrencyType currency) => currency switch
    {
        CurrencyType.Tech or CurrencyType.Food or CurrencyType.Oil or CurrencyType.Alloy or CurrencyType.Neutronium =>
            CurrencyTypeConverter.Get(currency) + Currency.GenerateModifier,
        _ => null,
    };

    private IEnumerable<Buff> Buffs => player?.BuffManager.GetBuffs().Where(buff => buff.subtype == modifier && buff.IsActive()) ?? [];

    private long Of(Stat? stat) => stat == null ? 0 : Share(stat.Modifier);

    private long OfSum(IEnumerable<Stat>? stats) => stats == null ? 0 : Share(stats.Where(Matches).Sum(stat => stat.Modifier));

    private long Share(double part) => GameMath.Floor(part * baseIncome);

    private bool Matches(Stat stat) => stat.subtype == modifier;
}
