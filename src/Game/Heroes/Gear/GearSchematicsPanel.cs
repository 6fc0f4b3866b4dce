namespace Solvane.Game.Heroes;

/// <summary>Lists the gear that the armory can make.</summary>
public sealed class GearSchematicsPanel : Component
{
    [Wired] private ComponentGearSchematic schematicTemplate = null!;

    /// <param name="gearType">The place on the hero.</param>
    /// <param name="list">Takes the rows.</param>
    /// <param name="isSetPage">Whether to list pieces of sets, or the others; null for all.</param>
    public void SpawnGearSchematics(HeroArmoryCategoryType gearType, CellList list, bool? isSetPage = null)
    {
        ShopCategoryType category = EnumUtils.GetShopType(gearType);
        IReadOnlyList<Item> offered = SharedPlayerUtils.GetInstanceManager()?.Shop.GetItemsByCategory(category) ?? [];
        if (offered.Count == 0)
            LogUtils.Log("No items in category: " + category);
        string? slot = EnumUtils.GetGearSlot(gearType);
        list.Fill(
            schematicTemplate, [.. offered.Where(one =>
                one.Slot?.subtype == slot && (isSetPage == null || one.ItemSet != null == isSetPage))], (row, gear) => row.SetGear(gear));
    }
}
