namespace Solvane.GameModel.Events;

public enum HeroEquipEventType
{
    Equip = 0,
    Unequip = 1,
    Upgrade = 2,
    UpgradeEquipped = 3,
    Dismantle = 4,
}

public sealed class HeroEquipEventArgs : EventArgs
{
    public readonly Hero? hero;
    public readonly Item? oldItem;
    public readonly Item? newItem;

    /// <summary>A change between the inventory and the hero; what is dismantled names no item.</summary>
    public HeroEquipEventArgs(Hero? hero, Item? inventoryItem, Item? equippedItem, HeroEquipEventType eventType)
    {
        this.hero = hero;
        EventType = eventType;
        (oldItem, newItem) = eventType switch
        {
            HeroEquipEventType.Equip => (inventoryItem, equippedItem),
            HeroEquipEventType.Unequip => (equippedItem, inventoryItem),
            _ => (null, null),
        };
    }

    /// <summary>An upgrade in the inventory.</summary>
    public HeroEquipEventArgs(Item? item, Item? upgradedItem)
    {
        EventType = HeroEquipEventType.Upgrade;
        (oldItem, newItem) = (item, upgradedItem);
    }

    /// <summary>An upgrade of what the hero wears.</summary>
    public HeroEquipEventArgs(Hero? hero, Item? oldItem, Item? newItem)
    {
        EventType = HeroEquipEventType.UpgradeEquipped;
        (this.hero, this.oldItem, this.newItem) = (hero, oldItem, newItem);
    }

    public HeroEquipEventType EventType { get; }
}
