namespace Solvane.Game.Heroes;

/// <summary>The armory's lists of gear, for one place on the hero at a time.</summary>
[LanguageKeys]
public sealed class HeroArmoryGear : ButtonReceiver
{
    private static readonly string[] standardHeaders =
        ["standard_helmet_schematics", "standard_chest_schematics", "standard_weapon_schematics", "standard_boots_schematics"];

    private static readonly string[] setHeaders = ["set_helmet_schematics", "set_chest_schematics", "set_weapon_schematics", "set_boots_schematics"];

    [Wired] private GearSchematicsPanel gearSchematicsPanel = null!;
    [Wired] private StorageLockerPanel storageLockerPanel = null!;
    [Wired] private ListKeeper listKeeper = null!;
    [Wired] private ScrollView listView = null!;
    [Wired] private SceneObject emptyNote = null!;

    private HeroArmoryPanelController window = null!;
    private GearPageType currentPageType;
    private HeroArmoryCategoryType currentGearType = HeroArmoryCategoryType.Helmet;

    public enum GearPageType
    {
        StandardSchematics = 0,
        SetSchematics = 1,
        StorageLocker = 2,
    }

    public void Init(GearPageType page, HeroArmoryPanelController owner)
    {
        window = owner;
        if (page != currentPageType)
        {
            currentGearType = HeroArmoryCategoryType.Helmet;
            ResetTabs();
        }

        currentPageType = page;
        SetGear();
    }

    /// <summary>The first tab also tells when it starts. Its list is there already, and a second one would have no new pieces to mark.</summary>
    public override void PassActiveTab(int index)
    {
        if ((HeroArmoryCategoryType)index == currentGearType)
            return;
        currentGearType = (HeroArmoryCategoryType)index;
        SetGear();
    }

    private void SetGear()
    {
        listKeeper.ClearList();
        storageLockerPanel.Object.SetActive(currentPageType == GearPageType.StorageLocker);
        if (currentPageType == GearPageType.StorageLocker)
        {
            storageLockerPanel.SpawnInventoryGear(currentGearType, listKeeper);
        }
        else
        {
            bool isSetPage = currentPageType == GearPageType.SetSchematics;
            gearSchematicsPanel.SpawnGearSchematics(currentGearType, listKeeper, isSetPage);
            window.SetPanelHeader((isSetPage ? setHeaders : standardHeaders)[(int)currentGearType]);
        }

        emptyNote.SetActive(listKeeper.spawnedTemplates.Count == 0);
        listView.ResetVertical(1);
    }
}
