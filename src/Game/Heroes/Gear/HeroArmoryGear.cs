/*
 * Fills one shared list with schematics or stored gear, depending on a page and a place on the
 * hero. The window picks the page through Init, the tabs pick the place through PassActiveTab, and
 * both store their choice before SetGear rebuilds the list from it. Changes of items or
 * requirements run SetGear as well. Init has to come first, because the schematic pages write
 * their header through the window it stores.
 */
namespace Solvane.Game.Heroes;

/// <summary>The armory's lists of gear, for one place on the hero at a time.</summary>
[LanguageKeys]
public sealed class HeroArmoryGear : ButtonReceiver
{
    /// <summary>
    /// Indexed by the number of the HeroArmoryCategoryType, so the order here and in setHeaders
    /// must follow that enum.
    /// </summary>
    private static readonly string[] standardHeaders =
        ["standard_helmet_schematics", "standard_chest_schematics", "standard_weapon_schematics", "standard_boots_schematics"];

    private static readonly string[] setHeaders =
        ["set_helmet_schematics", "set_chest_schematics", "set_weapon_schematics", "set_boots_schematics"];

    [Wired] private GearSchematicsPanel gearSchematicsPanel = null!;
    [Wired] private StorageLockerPanel storageLockerPanel = null!;
    [Wired] private CellList gearList = null!;
    [Wired] private SceneObject emptyNote = null!;

    private HeroArmoryPanelController window = null!;
    private GearPageType currentPageType;
    private HeroArmoryCategoryType currentGearType = HeroArmoryCategoryType.Helmet;
    private bool keepsPlace;

    public HeroArmoryGear()
    {
        this.WhenItemsChange(SetGear);
        this.WhenRequirementsChange(SetGear);
    }

    public enum GearPageType
    {
        StandardSchematics = 0,
        SetSchematics = 1,
        StorageLocker = 2,
    }

    public void Init(GearPageType page, HeroArmoryPanelController owner)
    {
        window = owner;
        // Another page starts again at the helmet and at the top. The place is set before the tabs
        // are reset, so a PassActiveTab call for the helmet returns early.
        if (page != currentPageType)
        {
            keepsPlace = false;
            currentGearType = HeroArmoryCategoryType.Helmet;
            ResetTabs();
        }

        currentPageType = page;
        SetGear();
        // The scroll position survives only on the same page, and only if an activity was there
        // when this was last disabled.
        if (!keepsPlace)
            gearList.GoToTop();
    }

    /// <summary>The first tab also tells when it starts, and its list is there already.</summary>
    public override void PassActiveTab(int index)
    {
        if ((HeroArmoryCategoryType)index == currentGearType)
            return;
        currentGearType = (HeroArmoryCategoryType)index;
        SetGear();
        gearList.GoToTop();
    }

    /// <summary>Keeps the place in the list for players who take one piece after the other apart.</summary>
    protected override void HandleDisabled() => keepsPlace = ActivityManager.HasActivity();

    private void SetGear()
    {
        storageLockerPanel.Object.SetActive(currentPageType == GearPageType.StorageLocker);
        if (currentPageType == GearPageType.StorageLocker)
        {
            storageLockerPanel.SpawnInventoryGear(currentGearType, gearList);
        }
        else
        {
            bool isSetPage = currentPageType == GearPageType.SetSchematics;
            gearSchematicsPanel.SpawnGearSchematics(currentGearType, gearList, isSetPage);
            window.SetPanelHeader((isSetPage ? setHeaders : standardHeaders)[(int)currentGearType]);
        }

        // Counted after the fill, so the note matches the new rows.
        emptyNote.SetActive(gearList.Count == 0);
    }
}
