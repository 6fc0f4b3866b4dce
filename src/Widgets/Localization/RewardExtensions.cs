/*
 * Reduces a reward to one line of text or to its premium amount. The line comes from the first
 * matching case, in the order currencies, items, buffs, units, hero experience, so a reward with
 * oil and items names only the oil.
 */
namespace Solvane.Widgets.Localization;

public static class RewardExtensions
{
    /// <summary>The first thing that a reward holds, in one line: "1,500 x Oil".</summary>
    public static string GetRewardString(this Reward reward) => reward switch
    {
        { currencies: [var currency, ..] } => Times(currency.Quantity) + NameOf(currency),
        { items: [var item, ..] } => (item.Quantity > 0 ? Times(item.Quantity) : "") + NameOf(item),
        { buffs.Count: > 0 } => LanguageContext.GetText("shop_buff_text"),
        { units: [var unit, ..] } => (unit.Quantity > 0 ? Times(unit.Quantity) : "") + NameOf(unit),
        { HeroXpGain: > 0 } => RewardLines.Of(reward).Order(RewardKind.HeroXp)[0].NameAndQuantity,
        _ => "",
    };

    /// <summary>
    /// A reward without an entry for the premium currency counts as 0.
    /// </summary>
    public static long GetPremiumQuantity(this Reward reward) =>
        reward.currencies.Get(CurrencyTypeConverter.Get(CurrencyExtensions.PremiumCurrency))?.Quantity ?? 0;

    private static string Times(long quantity) => SharedCostUtils.LargeValueFormat(quantity) + " x ";

    /// <summary>
    /// A missing name is null, which string concatenation treats as empty: "3 x " would stand
    /// alone.
    /// </summary>
    private static string? NameOf(INameable named) => LanguageContext.GetServerLanguageEntry(named.GetName());
}
