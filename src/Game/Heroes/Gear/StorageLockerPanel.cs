namespace Solvane.Game.Heroes;

/// <summary>Lists the gear that the player has, what the hero wears included. New pieces come first.</summary>
public sealed class StorageLockerPanel : Component
{
    [Wired] private ComponentGearPanel gearComponentPanel = null!;
    [Wired] private SceneObject heroAwayHolder = null!;
    [Wired] private GearComponentCategoryButton[] places = [];

    private readonly List<Item> fresh = [];
    private CellList gearList = null!;
    private HeroArmoryCategoryType? shownPlace;

    public StorageLockerPanel() => this.WhenHeroChanges(ShowHeroAway);

    private static InventoryItemHandler? NewItems => Player.GetCurrentPlayer()?.Controller?.GetInventoryItemHandler();

    /// <param name="gearType">The place on the hero.</param>
    /// <param name="list">Takes the rows.</param>
    public void SpawnInventoryGear(HeroArmoryCategoryType gearType, CellList list)
    {
        if (shownPlace != gearType)
            LeavePlace();
        (gearList, shownPlace) = (list, gearType);
        ListGear();
    }

    /// <summary>Marks these pieces once more, although another window has shown them already.</summary>
    public void MarkNew(IEnumerable<Item> pieces)
    {
        fresh.Clear();
        fresh.AddRange(pieces);
    }

    protected override void HandleEnabled() => ShowHeroAway();

    protected override void HandleDisabled()
    {
        LeavePlace();
        Array.ForEach(places, one => one.SetNew(false));
    }

    private void ShowHeroAway() => heroAwayHolder.SetActive(GearWearing.IsHeroCaptured);

    private static IEnumerable<Item> FindGear(HeroArmoryCategoryType place)
    {
        string? slot = EnumUtils.GetGearComponentCategory(place);
        IEnumerable<Item> held = Player.GetCurrentPlayer()?.Inventory.GetItems().OrderByDescending(one => one.Rarity)
            ?? Enumerable.Empty<Item>();
        return (HeroContext.Shown?.equipped ?? []).Concat(held).Where(item => item.Slot != null && item.Slot.subtype == slot);
    }

    /// <summary>What the hero wears is known, also when another one like it has just come.</summary>
    private int CountNew(Item gear) => HeroContext.Shown?.equipped.Contains(gear) == true
        ? 0
        : Math.Max(fresh.Count(item => item == gear), NewItems?.CountNew(gear.subtype, gear.Level) ?? 0);

    /// <summary>New pieces are marked for as long as the player looks, also when the list changes meanwhile.</summary>
    private void LeavePlace()
    {
        if (shownPlace is not { } place)
            return;
        shownPlace = null;
        foreach (Item gear in FindGear(place).Where(gear => CountNew(gear) > 0))
        {
            NewItems?.ItemSeen(gear.subtype, gear.Level);
            fresh.RemoveAll(item => item == gear);
        }
    }

    private void ListGear()
    {
        if (shownPlace is not { } place)
            return;
        List<(Item Gear, bool IsNew)> all = [.. FindGear(place)
            .SelectMany(item => InventoryItemHandler.Split(item, CountNew(item)))
            .OrderByDescending(one => one.IsNew)];
        gearList.Fill(gearComponentPanel, all, (row, one) =>
        {
            row.SetGear(one.Gear, isPinned: false);
            row.SetNewItem(one.IsNew);
            row.EquipClicked.Add(ShowWornGear);
        });
        Array.ForEach(places, one => one.SetNew(one.ItemType != place && FindGear(one.ItemType).Any(gear => CountNew(gear) > 0)));
    }

    /// <summary>What the hero has put on stands at the top.</summary>
    private void ShowWornGear()
    {
        ListGear();
        gearList.GoToTop();
    }
}
