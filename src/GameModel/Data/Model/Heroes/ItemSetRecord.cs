/*
 * Counts the worn pieces of one gear set and answers attribute and stat queries from the bonus
 * that this count reaches.
 */
namespace Solvane.GameModel.Data;

/// <summary>What a hero wears of one gear set; the number of pieces decides the bonus.</summary>
public partial class ItemSetRecord(string subtype, Item firstItem) : IStatContainer
{
    public readonly string subtype = subtype;
    public readonly List<Item> items = [firstItem];
    public readonly ItemSet? itemSet = (ItemSet?)MoldManager.Get()?.GetMold<ItemSetMold>(subtype);
    /// <summary>
    /// Starts at 1 for firstItem and must stay equal to items.Count, so change both only through
    /// AddItem and RemoveItem.
    /// </summary>
    public int quantity = 1;

    public ItemSetBonus? Bonus => itemSet?.GetItemSetBonus(quantity);

    public int GetQuantity() => quantity;

    public void AddItem(Item item)
    {
        items.Add(item);
        quantity++;
    }

    public void RemoveItem(Item item)
    {
        // The count falls only if the item was in the list, so an unknown item leaves the bonus
        // alone.
        if (items.Remove(item))
            quantity--;
    }

    public int GetAttributeValue(string attributeSubtype) => Bonus?.attributes.Get(attributeSubtype)?.Value ?? 0;

    public Stat? GetStat(string? statSubtype) => Bonus?.GetStat(statSubtype);

    public void QueryStats(IStatQuery query) => Bonus?.QueryStats(query);
}
