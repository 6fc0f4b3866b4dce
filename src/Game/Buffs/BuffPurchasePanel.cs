/*
 * Fills a list with one row for each shop item of the chosen categories whenever the panel is
 * enabled; the rows themselves handle buying and using.
 */
namespace Solvane.Game.Buffs;

/// <summary>All items that boost or protect the player, to use or to buy.</summary>
public sealed class BuffPurchasePanel : WindowPanel
{
    /// <summary>
    /// The order here is the order of the rows, since Offers goes through one category after
    /// another.
    /// </summary>
    private static readonly ShopCategoryType[] categories =
    [
        ShopCategoryType.Shields, ShopCategoryType.CombatBoosts, ShopCategoryType.CurrencyBoosts, ShopCategoryType.GatheringBuffs,
        ShopCategoryType.FakeArmy, ShopCategoryType.Radar,
    ];

    [Wired] private UIRect scrollview = null!;
    [Wired] private BuffPurchaseScrollElement scrollingElement = null!;

    private readonly RowList<BuffPurchaseScrollElement, Item> rows = new();

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    internal static IEnumerable<Item> Offers => categories.SelectMany(Find);

    protected override void HandleEnabled() => rows.Fill(scrollview, scrollingElement, Offers, (row, item) => row.Init(item));

    /// <summary>
    /// Without an instance manager a category counts as empty, so the list stays blank.
    /// </summary>
    private static IReadOnlyList<Item> Find(ShopCategoryType category) =>
        SharedPlayerUtils.GetInstanceManager()?.Shop.GetItemsByCategory(category) ?? [];
}
