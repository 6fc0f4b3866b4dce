namespace Solvane.Game.Heroes;

/// <summary>
/// All about gear from the bag, place by place on the hero: what can be made, what is there, and of what. It opens
/// on the tab that was open last.
/// </summary>
public sealed class HeroArmoryPanel : WindowPanel
{
    [Wired] private TabSet tabs = null!;
    [Wired] private TabSet places = null!;
    [Wired] private SceneObject gearPage = null!;
    [Wired] private GearSchematicsPanel gearSchematicsPanel = null!;
    [Wired] private StorageLockerPanel storageLockerPanel = null!;
    [Wired] private MaterialsPanel materialsPanel = null!;
    [Wired] private CellList gearList = null!;
    [Wired] private SceneObject emptyNote = null!;
    [Wired] private Label emptyText = null!;

    public HeroArmoryPanel()
    {
        this.WhenItemsChange(Refresh);
        this.WhenRequirementsChange(Refresh);
    }

    public enum ArmoryTab
    {
        GearSchematics = 0,
        StorageLocker = 1,
        MaterialPanel = 2,
    }

    /// <param name="fresh">Pieces that the player has only just heard of.</param>
    public static void Open(IEnumerable<Item> fresh) =>
        UIController.Show<HeroArmoryPanel>(armory => armory.storageLockerPanel.MarkNew(fresh));

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        var tab = (ArmoryTab)tabs.SelectedIndex;
        var place = (HeroArmoryCategoryType)places.SelectedIndex;
        gearPage.SetActive(tab != ArmoryTab.MaterialPanel);
        materialsPanel.Object.SetActive(tab == ArmoryTab.MaterialPanel);
        storageLockerPanel.Object.SetActive(tab == ArmoryTab.StorageLocker);
        if (tab == ArmoryTab.StorageLocker)
            storageLockerPanel.SpawnInventoryGear(place, gearList);
        else if (tab == ArmoryTab.GearSchematics)
            gearSchematicsPanel.SpawnGearSchematics(place, gearList);
        else
            materialsPanel.UpdateItemList();
        emptyNote.SetActive(gearList.Count == 0);
        emptyText.Text = EquipToHeroNoItems.Describe();
    }

    private void OnTab()
    {
        Refresh();
        gearList.GoToTop();
    }
}
