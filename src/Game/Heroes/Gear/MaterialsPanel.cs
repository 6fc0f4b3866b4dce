namespace Solvane.Game.Heroes;

/// <summary>The materials as a page with tabs of its own: the player's, or all that there are.</summary>
public sealed class MaterialsPanel : Component
{
    [Wired] private TabSet tabs = null!;
    [Wired] private DisplayMaterials displayMaterials = null!;

    public enum TabType
    {
        MyCraftingMaterials = 0,
        AllCraftingMaterials = 1,
    }

    /// <summary>Lists the materials of the chosen tab.</summary>
    public void UpdateItemList()
    {
        if ((TabType)tabs.SelectedIndex == TabType.AllCraftingMaterials)
            displayMaterials.AllMaterialsBuildList();
        else
            displayMaterials.MyMaterialsBuildList();
    }

    protected override void HandleEnabled() => UpdateItemList();
}
