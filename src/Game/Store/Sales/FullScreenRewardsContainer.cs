/*
 * Fills the goods part of a sale's page: the number of shards, a few large slots, and a scrolling
 * list of the rest. Init keeps its arguments in a closure and runs it at once; a change among the
 * allies runs the same closure again, so the page is redone for the sale shown last. Slots and
 * list draw on the same lines of the reward, and what got a slot is left out of the list.
 */
namespace Solvane.Game.Store;

/// <summary>What is in a sale: its shards, what stands out, and a list of everything else.</summary>
public sealed class FullScreenRewardsContainer : Component
{
    /// <summary>What the shards shrink to where troops are the main thing.</summary>
    private const float SmallCurrency = 0.75f;

    [Wired] private UIRect currencyDisplay = null!;
    [Wired] private Label shards = null!;
    [Wired] private UIRect slots = null!;
    [Wired] private RewardItemPanel slotTemplate = null!;
    [Wired] private UIRect listKeeperRewards = null!;
    [Wired] private RewardItemPanel bundleContents = null!;
    [Wired] private ScrollView listView = null!;

    private readonly RowList<RewardItemPanel, RewardLine> highlights = new();
    private readonly RowList<RewardItemPanel, RewardLine> rows = new();
    /// <summary>
    /// Null until Init has run, so a change among the allies before that does nothing.
    /// </summary>
    private Action? fill;

    public FullScreenRewardsContainer() => this.WhenAlliesChange(() => fill?.Invoke());

    public void Init(Purchase purchase, PageInfo page, Sale sale)
    {
        fill = () => Fill(purchase, page, sale);
        fill();
    }

    protected override void HandleEnabled() => listView.ResetVertical(1);

    private void Fill(Purchase purchase, PageInfo page, Sale sale)
    {
        // A bonus with a line of its own counts as 0 here, or it would be told twice. With 1000
        // shards and a bonus of 200, the number is 1200 in purple, or 1000 in the main colour
        // where the bonus is listed.
        long bonus = page.isBonusListed ? 0 : purchase.GetBonusPremiumCurrency(sale);
        shards.Text = SharedCostUtils.LargeValueFormat(purchase.GetPremiumCurrency() + bonus);
        shards.Colour = bonus > 0 ? TextUtils.purpleColor : TextUtils.mainColor;
        float scale = page.isDisplaySmallCurencyIcon ? SmallCurrency : 1;
        currencyDisplay.LocalScale = new Vector3(scale, scale, 1);
        RewardLines all = RewardLines.Of(purchase.Reward);
        RewardLines units = all.Order(RewardKind.Unit);
        RewardLines items = all.Order(RewardKind.Item);
        // Two is tested before one, so a page with both flags asks for two lines of troops. Chests
        // are items whose containsRandom is not empty, at most LootBoxes of them.
        List<RewardLine> large =
        [
            .. units.Max(page.isDoubleUnitSale || page.isDisplayUnitImagesBeingSet ? 2 : page.isSingleUnitSale ? 1 : 0),
            .. items.Where(line => line.Source is Item { containsRandom.Length: > 0 }).Take(page.LootBoxes),
        ];
        slots.Object.SetActive(large.Count > 0);
        highlights.Fill(slots, slotTemplate, large, (slot, line) => slot.Init(line));
        IEnumerable<RewardLine> highRoller = PackContents.GetHighRoller(purchase);
        // Premium currency is left out because the number of shards above already tells it.
        IEnumerable<RewardLine> currencies = all.Order(RewardKind.Currency).Where(line => line.Source is not Currency { Premium: true });
        IEnumerable<RewardLine> caches = RewardLines.ForAllies(purchase.Reward);
        IEnumerable<RewardLine> rest = page.isBonusListed
            ? [.. PackContents.GetBonus(purchase, sale), .. caches, .. highRoller, .. units, .. currencies, .. items]
            : [.. highRoller, .. currencies, .. caches, .. units, .. items];
        // Except also drops repeats: lines that are equal to each other appear once.
        rows.Fill(listKeeperRewards, bundleContents, rest.Except(large), (row, line) => row.Init(line));
    }
}
