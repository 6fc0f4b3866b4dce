/*
 * Keeps the hero's worn items and the per-set records derived from them in step. Each change to
 * equipped goes with a matching change to the records, so items should be put on and taken off
 * through these methods.
 */
namespace Solvane.GameModel.Data;

/// <content>What the hero wears.</content>
public partial class Hero
{
    /// <summary>
    /// Does not ask whether the slot has room; HasRoomFor has to be asked before.
    /// </summary>
    public void EquipItem(Item item)
    {
        equipped.Add(item);
        AddItemSetRecord(item);
    }

    public void UnequipItem(Item item)
    {
        equipped.Remove(item);
        RemoveItemSetRecord(item);
    }

    /// <summary>Puts a piece of the same kind in the place of one that the hero wears.</summary>
    public void ReplaceEquipped(Item worn, Item replacement)
    {
        // Keeps the position in the list. The worn item must be in it, since IndexOf gives -1
        // otherwise and the indexer throws.
        equipped[equipped.IndexOf(worn)] = replacement;
        RemoveItemSetRecord(worn);
        AddItemSetRecord(replacement);
    }

    /// <summary>
    /// An item without a slot, or a slot that the hero lacks, gives false, because comparing with
    /// null is false.
    /// </summary>
    public bool HasRoomFor(Item item) => item.Slot is { } slot && GetEquipCount(slot) < slots.Get(slot.subtype)?.Quantity;

    public Item? GetEquippedItem(Slot slot) => equipped.Find(item => item.Slot?.subtype == slot.subtype);

    public int GetEquipCount(Slot slot) => equipped.Count(item => item.Slot?.subtype == slot.subtype);

    public ItemSetRecord? GetRecord(string setSubtype) => itemSetRecords.Find(one => one.subtype == setSubtype);

    /// <summary>Counts a piece towards its set, if it belongs to one.</summary>
    public void AddItemSetRecord(Item item)
    {
        if (item.ItemSet?.subtype is not { } set)
            return;
        if (GetRecord(set) is { } record)
            record.AddItem(item);
        else
            itemSetRecords.Add(new ItemSetRecord(set, item));
    }

    public void RemoveItemSetRecord(Item item)
    {
        if (item.ItemSet?.subtype is not { } set || GetRecord(set) is not { } record)
            return;
        record.RemoveItem(item);
        // An emptied record is dropped, so GetRecord returns null for a set with no pieces left.
        if (record.GetQuantity() == 0)
            itemSetRecords.Remove(record);
    }

    private void CacheItemSetRecords() => equipped.ForEach(AddItemSetRecord);
}
