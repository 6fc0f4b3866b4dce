/*
 * Registers the substeps about gear, from the armory's pages to the slots that a hero wears. The
 * opening ones go through OpenArmory and ViewGear, while the pressing ones find a button by its
 * name or a row by the item it shows. FindPlace translates a document's slot into the armory's
 * category.
 */
namespace Solvane.Game.Tutorials;

/// <content>Gear: made, improved and worn.</content>
public static partial class SubstepTable
{
    private static void RegisterHeroes()
    {
        Do<OpenWorkshopPanelSubstepClient>(one => one.selectedItem == null
            ? OpenArmory(HeroArmoryPanelController.PagesUI.StandardGear)
            : ViewGear(one.selectedItem, isCrafting: true));
        Press<PressWorkshopCraftSubstepClient>(_ => FindButton("craftButton"));
        Press<PressViewEquipmentSubstepClient>(_ => FindButton("lockerButton") ?? FindButton("viewButton"));
        Do<OpenItemUpgradePanelSubstepClient>(one => ViewGear(one.item_subtype, isCrafting: one.state == "craft"));
        // Other windows have an upgradeButton too, so the gear window must be there first.
        Press<PressItemUpgradeButtonSubstepClient>(_ => FindRow<ViewGearPanel>() == null ? null : FindButton("upgradeButton"));

        Do<OpenGearEquipPanelSubstepClient>(one =>
        {
            if (FindPlace(one.gearSlot) is not { } place)
                return false;
            // A window that is already there gets the new slot instead of being opened again.
            if (FindRow<EquipToHeroPanel>() is { } window)
                window.SetGear(place);
            else
                EquipToHeroPanel.Open(place);
            return true;
        });
        Press<SelectGearSlotSubstepClient>(
            one => FindPlace(one.gearSlot) == null ? null : FindRow<HeroEquipmentPanel>()?.GetButton(one.gearSlot!));
        Press<SelectEquipItemSubstepClient>(
            one => ButtonOf(FindRow<ButtonStateController>(row => row.ButtonItem?.subtype == one.itemSubtype)));
    }

    /// <summary>
    /// The cast to a nullable makes no match come out as null; without it FirstOrDefault would give
    /// the enum's zero value, which could pass for a real slot.
    /// </summary>
    private static HeroArmoryCategoryType? FindPlace(string? slot) =>
        Enum.GetValues<HeroArmoryCategoryType>().Where(place => EnumUtils.GetGearSlot(place) == slot)
            .Select(place => (HeroArmoryCategoryType?)place).FirstOrDefault();

    private static bool OpenArmory(HeroArmoryPanelController.PagesUI page)
    {
        if (UIController.Window<HeroArmoryPanelController>() is not { } armory)
            return false;
        Open(armory);
        armory.OnSwitchPage(page);
        return true;
    }

    /// <summary>A piece that the armory offers, or one that the player has or the hero wears.</summary>
    private static bool ViewGear(string? subtype, bool isCrafting)
    {
        // Pieces in the inventory come before worn ones, so the inventory wins if both have the
        // subtype.
        IEnumerable<Item> pieces = isCrafting
            ? SharedPlayerUtils.GetInstanceManager()?.Shop.GetItemsByCategory(ShopCategoryType.Gear) ?? []
            : (Player.GetCurrentPlayer()?.Inventory.GetItems() ?? []).Concat(HeroContext.Shown?.equipped ?? []);
        return Run(pieces.FirstOrDefault(item => item.subtype == subtype), gear => ViewGearPanel.Open(gear, isCrafting));
    }
}
