namespace Solvane.Game.Heroes;

/// <summary>Lists the gear that the player has, what the hero wears included. New pieces come first.</summary>
public sealed class StorageLockerPanel : Component
{
    [Wired] private ComponentGearPanel gearComponentPanel = null!;
    [Wired] private SceneObject heroAwayHolder = null!;

    private CellList gearList = null!;
    private HeroArmoryCategoryType previousCategory;

    private static InventoryItemHandler? NewItems => Player.GetCurrentPlayer()?.Controller?.GetInventoryItemHandler();

    /// <param name="gearType">The place on the hero.</param>
    /// <param name="list">Takes the rows.</param>
    public void SpawnInventoryGear(HeroArmoryCategoryType gearType, CellList list)
    {
        (gearList, previousCategory) = (list, gearType);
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
        gearList.Fill(gearComponentPanel, all, (row, one) =>
        {
            row.SetGear(one.Gear, isPinned: false);
            row.SetNewItem(one.IsNew);
            row.EquipClicked.Add(ShowWornGear);
        });
        foreach ((Item gear, bool isNew) in all)
        {
            if (isNew)
                NewItems?.ItemSeen(gear.subtype, gear.Level);
        }
    }

    /// <summary>What the hero has put on stands at the top.</summary>
    private void ShowWornGear()
    {
        ListGear();
        gearList.GoToTop();
    }
}
