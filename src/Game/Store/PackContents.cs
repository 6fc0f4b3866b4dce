namespace Solvane.Game.Store;

/// <summary>What a purchase brings, line by line.</summary>
[LanguageKeys]
public static class PackContents
{
    private const string HighRollerKey = "high_roller_unlock";
    private const string BonusKey = "bonus_shards";

    /// <summary>Purchases of this size open the high roller tables.</summary>
    private const int HighRollerTier = 50;

    /// <summary>So many lines of a pack are shown in the shop.</summary>
    private const int PreviewLines = 5;

    /// <summary>All of it, with what the sale adds.</summary>
    public static IEnumerable<RewardLine> GetAll(Purchase purchase, Sale? sale)
    {
        RewardLines lines = RewardLines.Of(purchase.Reward);
        long bonus = purchase.GetBonusPremiumCurrency(sale);
        return
        [
            .. lines.Order(RewardKind.Unit),
            .. RewardLines.ForAllies(purchase.Reward),
            .. GetHighRoller(purchase),
            .. lines.Order(RewardKind.Currency).Select(line => IsPremium(line) ? line with { Quantity = line.Quantity + bonus } : line),
            .. lines.Order(RewardKind.Item),
        ];
    }

    /// <summary>The first lines of a pack. Its shards stand elsewhere, so only what the sale adds to them is a line.</summary>
    /// <param name="purchase">The pack.</param>
    /// <param name="sale">The sale that it is in, if any.</param>
    /// <param name="more">How much of the pack is not shown; 0 when all is.</param>
    public static List<RewardLine> GetPreview(Purchase purchase, Sale? sale, out int more)
    {
        RewardLines all = RewardLines.Of(purchase.Reward);
        RewardLines items = all.Order(RewardKind.Item);
        RewardLine? lootBox = items.FirstOrDefault(line => line.Source is Item { containsRandom.Length: > 0 });
        List<RewardLine> shown = [.. GetBonus(purchase, sale)];
        IEnumerable<IEnumerable<RewardLine>> rest =
        [
            .. all.Order(RewardKind.Unit).Select(line => (RewardLine[])[line]),
            .. lootBox == null ? [] : (RewardLine[][])[[lootBox]],
            .. new[] { RewardLines.ForAllies(purchase.Reward).Concat(GetHighRoller(purchase)) }.Where(static together => together.Any()),
            .. all.Order(RewardKind.Currency).Where(line => !IsPremium(line)).Select(line => (RewardLine[])[line]),
            .. items.Where(line => line != lootBox).Select(line => (RewardLine[])[line]),
        ];
        more = 0;
        foreach (IEnumerable<RewardLine> together in rest)
        {
            if (shown.Count < PreviewLines)
                shown.AddRange(together);
            else
                more += together.Count();
        }

        return shown;
    }

    /// <summary>The shards that the sale adds, as a line; nothing without any.</summary>
    public static IEnumerable<RewardLine> GetBonus(Purchase purchase, Sale? sale) =>
        purchase.GetBonusPremiumCurrency(sale) is > 0 and var bonus
            ? [new RewardLine(RewardKind.Currency, LanguageContext.GetText(BonusKey, SharedCostUtils.LargeValueFormat(bonus)),
                0, "currency_premium", null)]
            : [];

    /// <summary>The shards that are still to come, day by day; nothing without any.</summary>
    public static IEnumerable<RewardLine> GetDaily(Purchase purchase) => ShopPurchaseTrickleComponent.DescribeDays(purchase) is { } days
        ? [new RewardLine(RewardKind.Currency, days, 0, "currency_premium", null)]
        : [];

    /// <summary>What a large purchase opens for players who have not made one yet.</summary>
    public static IEnumerable<RewardLine> GetHighRoller(Purchase purchase) =>
        purchase.Tier >= HighRollerTier && Player.GetCurrentPlayer()?.HighSpinEnabled == false
            ? [new RewardLine(RewardKind.Item, LanguageContext.GetText(HighRollerKey), 0, "currency_casino", null)]
            : [];

    private static bool IsPremium(RewardLine line) => line.Source is Currency { Premium: true };
}
