using System.Collections;
using System.Text.RegularExpressions;

namespace Solvane.Widgets;

public enum RewardKind
{
    Currency,
    Item,
    Unit,
    Cache,
    Buff,
    HeroXp,
}

/// <summary>One thing that a reward gives, ready to be shown.</summary>
/// <param name="Kind">What it is.</param>
/// <param name="Name">In the player's language.</param>
/// <param name="Quantity">At least 1 where there is one; 0 for what is not counted.</param>
/// <param name="SpriteName">Its picture.</param>
/// <param name="Source">The goods, for their details; null for hero experience.</param>
public sealed record RewardLine(RewardKind Kind, string Name, long Quantity, string SpriteName, GameData? Source)
{
    /// <summary>The bonus with which experience was gained; null for that of this moment.</summary>
    public double? XpModifier { get; init; }

    /// <summary>"1.5K"</summary>
    public string ShortQuantity => TextUtils.DisplayShortenedValue(Quantity);

    /// <summary>"1,500 Oil", "300 hero experience", "2 x Core"</summary>
    public string Text => Kind switch
    {
        RewardKind.Currency when Quantity > 0 => TextUtils.Amount(SharedCostUtils.LargeValueFormat(Quantity), Name),
        RewardKind.HeroXp => NameAndQuantity,
        _ => Counted,
    };

    /// <summary>"1,500 x Oil", as the prizes of challenges are listed.</summary>
    public string Counted => Quantity > 0 ? $"{SharedCostUtils.LargeValueFormat(Quantity)} x {Name}" : Name;

    /// <summary>"Oil x 1,500"</summary>
    public string NameAndQuantity => Kind switch
    {
        RewardKind.HeroXp => LanguageContext.GetText("objective_component_hero_xp", SharedCostUtils.LargeValueFormat(Quantity)),
        _ when Quantity > 1 => $"{Name} x {SharedCostUtils.LargeValueFormat(Quantity)}",
        _ => Name,
    };
}

/// <summary>
/// What a reward gives, line by line, hero experience as the player's bonuses make it. The reward itself is only read.
/// <code>rows.Fill(list, rowTemplate, RewardLines.Of(reward).Order(RewardKind.Item, RewardKind.Currency).Max(5), (row,
/// line) => row.Init(line));</code>
/// </summary>
[LanguageKeys]
public sealed partial class RewardLines : IReadOnlyList<RewardLine>
{
    private const string HeroXpKey = "hero_xp_name";
    private const string EachAllyKey = "pack_cache_for_allies";

    private readonly IReadOnlyList<RewardLine> all;
    private readonly int max;

    private RewardLines(IReadOnlyList<RewardLine> all, int max = int.MaxValue) => (this.all, this.max) = (all, max);

    /// <summary>How many lines are shown.</summary>
    public int Count => Math.Min(all.Count, max);

    /// <summary>How many there are, the ones left out by <see cref="Max"/> included.</summary>
    public int Total => all.Count;

    public RewardLine this[int index] => AsGained(all[index]);

    public static RewardLines Of(Reward? reward) => new(reward == null ? [] : [.. Read(reward)]);

    /// <summary>What several rewards give together.</summary>
    public static RewardLines Of(IEnumerable<Reward> rewards) => new RewardLines([.. rewards.SelectMany(Read)]).Summed();

    public static RewardLines Of(IEnumerable<Currency> currencies) => new([.. currencies.Select(Read)]);

    public static RewardLines Of(IEnumerable<Unit> units) => new([.. units.Select(Read)]);

    /// <summary>The caches of a reward: each ally gets them, and the player none. Nothing where there are no allies.</summary>
    public static IEnumerable<RewardLine> ForAllies(Reward? reward) => AllianceUtils.HasAllies()
        ? Of(reward).Order(RewardKind.Cache).Summed().Select(static line =>
            line with { Name = LanguageContext.GetText(EachAllyKey, line.NameAndQuantity), Quantity = 0 })
        : [];

    /// <summary>Points for the season's pass. Only lists that tell all that has come have them.</summary>
    public static IEnumerable<RewardLine> ForPass(Reward? reward) =>
        from line in (reward?.GetRewardables() ?? []).OfType<CustomRewardClient>()
        where line.subtype == "battle_pass_points"
        let name = LanguageContext.GetServerLanguageEntry(line.GetName()) ?? line.subtype
        select new RewardLine(RewardKind.Item, name, line.quantity, "icon_calendar", null);

    /// <summary>"Speed-Up (1 h) x 2, Food x 500"; no line ends between a number and what it counts.</summary>
    public static string InWords(IEnumerable<RewardLine> lines) =>
        string.Join(", ", lines.Select(static line => BlankAtNumber().Replace(line.NameAndQuantity, "\u00a0")));

    /// <summary>Only lines of these kinds, in this order.</summary>
    public RewardLines Order(params RewardKind[] kinds) => new([.. kinds.SelectMany(kind => all.Where(line => line.Kind == kind))], max);

    /// <summary>Premium currency comes first, so that it is never among what finds no room.</summary>
    public RewardLines PremiumFirst() => new(
        [.. all.OrderByDescending(line =>
            line.Kind == RewardKind.Currency && line.Source?.subtype == SharedCurrencyDefines.PremiumCurrencySubtype)], max);

    public RewardLines Times(int multiple) => new([.. all.Select(line => line with { Quantity = line.Quantity * multiple })], max);

    /// <summary>What was gained some time ago, with the bonus that counted then.</summary>
    public RewardLines WithXpModifier(double? modifier) => new([.. all.Select(line => line with { XpModifier = modifier })], max);

    /// <summary>The same thing from several sources in one line.</summary>
    public RewardLines Summed() => new(
        [.. all.GroupBy(line => (line.Kind, line.Source?.subtype, line.Name))
            .Select(same => same.First() with { Quantity = same.Sum(line => line.Quantity) })], max);

    public RewardLines Max(int count) => new(all, count);

    public IEnumerator<RewardLine> GetEnumerator() => all.Take(max).Select(AsGained).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    [GeneratedRegex(@"(?<=\d) | (?=\d|x \d)")]
    private static partial Regex BlankAtNumber();

    /// <summary>Only where it is read: the bonus counts for the whole sum, and is rounded once.</summary>
    private static RewardLine AsGained(RewardLine line) =>
        line.Kind == RewardKind.HeroXp && (line.XpModifier ?? Player.GetCurrentPlayer()?.GetStatValue(Hero.XpModifier)) is { } modifier
            ? line with { Quantity = Hero.ApplyXpModifier(modifier, line.Quantity) }
            : line;

    private static IEnumerable<RewardLine> Read(Reward reward)
    {
        foreach (Currency currency in reward.currencies)
            yield return Read(currency);
        foreach (Item item in reward.items)
            yield return Line(RewardKind.Item, item, item.Quantity, SpriteUtils.GetItemSpriteName(item.subtype));
        foreach (Unit unit in reward.units)
            yield return Read(unit);
        foreach (Cache cache in reward.caches)
            yield return Line(RewardKind.Cache, cache, Math.Max(1, cache.Quantity), SpriteUtils.GetCacheSpriteName(cache.subtype));
        foreach (Buff buff in reward.buffs)
            yield return Line(RewardKind.Buff, buff, 0, "icon_reward_stat");
        if (reward.HeroXpGain > 0)
            yield return new RewardLine(RewardKind.HeroXp, LanguageContext.GetText(HeroXpKey), reward.HeroXpGain, "icon_reward_xp", null);
    }

    private static RewardLine Read(Currency currency) =>
        Line(RewardKind.Currency, currency, currency.Quantity, EnumUtils.GetCurrencySpriteName(currency.subtype));

    private static RewardLine Read(Unit unit) => Line(RewardKind.Unit, unit, unit.Quantity, EnumUtils.GetTroopSpriteName(unit.subtype));

    private static RewardLine Line<T>(RewardKind kind, T goods, long quantity, string? sprite)
        where T : GameData, INameable =>
        new(kind, LanguageContext.GetServerLanguageEntry(goods.GetName()) ?? goods.subtype,
            quantity, sprite ?? SpriteUtils.Placeholder, goods);
}
