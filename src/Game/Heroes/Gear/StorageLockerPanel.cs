namespace Solvane.Game.Heroes;

/// <summary>Lists the gear that the player has, what the hero wears included. New pieces come first.</summary>
public sealed class StorageLockerPanel : Component
{
    [Wired] private ComponentGearPanel gearComponentPanel = null!;
    [Wired] private SceneObject heroAwayHolder = null!;

    private ListKeeper heroArmoryListKeeper = null!;
    private HeroArmoryCategoryType previousCategory;

    private static InventoryItemHandler? NewItems => Player.GetCurrentPlayer()?.Controller?.GetInventoryItemHandler();

    /// <param name="gearType">The place on the hero.</param>
    /// <param name="keeper">Takes the rows; it is empty.</param>
    public void SpawnInventoryGear(HeroArmoryCategoryType gearType, ListKeeper keeper)
    {
        (heroArmoryListKeeper, previousCategory) = (keeper, gearType);
        SoundManager.instance?.PlayTabPressSFX();
        ListGear();
    }

    protected override void HandleEnabled() => heroAwayHolder.SetActive(GearWearing.IsHeroCaptured);

    private void ListGear()
    {
        string? slot = EnumUtils.GetGearComponentCategory(previousCategory);
        IEnumerable<Item> held = Player.GetCurrentPlayer()?.Inventory.GetItems().OrderByDescending(one => one.Rarity) ?? Enumerable.Empty<Item>();
        List<(Item Gear, bool IsNew)> all = [.. (HeroContext.Shown?.equipped ?? []).Concat(held)
            .Where(one => one.Slot != null && one.Slot.subtype == slot)
            .SelectMany(one => Enumerable.Repeat((one, NewItems?.IsNewItem(one.subtype, one.Level) == true), one.Quantity))
            .OrderByDescending(one => one.Item2)];
        all.ForEach(one => AddGearElement(one.Gear, one.IsNew));
        foreach ((Item gear, bool isNew) in all)
        {
            if (isNew)
                NewItems?.ItemSeen(gear.subtype, gear.Level);
        }
    }

    private void AddGearElement(Item gear, bool isNew)
    {
        ComponentGearPanel row = heroArmoryListKeeper.Add(gearComponentPanel);
        row.SetGear(gear, isPinned: false);
        row.EquipClicked.Add(RefreshGearItemsList);
        if (isNew)
            row.SetNewItem();
    }

    /// <summary>What the hero wears stands at the top again, and what it wore before is back in the locker.</summary>
    private void RefreshGearItemsList()
    {
        heroArmoryListKeeper.ClearList();
        ListGear();
    }
}
