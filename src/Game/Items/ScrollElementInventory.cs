/*
 * Shows an owned item, with a mark if it is new and a rarity for components only; the count is
 * left out where several chests can be opened, since the box field takes its place.
 */
namespace Solvane.Game.Items;

/// <summary>An item that the player has.</summary>
public sealed class ScrollElementInventory : UsableItemRow
{
    [Wired] private Label rarityText = null!;
    [Wired] private UIRect newItemIndicator = null!;

    protected override ActionLocation Location => ActionLocation.Inventory;

    public void Init(Item item, bool isNew)
    {
        Init(item);
        newItemIndicator.Object.SetActive(isNew);
        rarityText.Text = ItemUtils.IsComponent(item) ? GearTexts.Rarity(item) : "";
    }

    protected override string DescribeOwned(int owned) => OpensSeveral(owned) ? "" : "x " + TextUtils.DisplayShortenedValue(owned);
}
