/*
 * Shows either the player's materials or all of them, as the last chosen tab says. Enabling, item
 * changes and a switch of tabs each rebuild the list through SetMaterials, which reads the stored
 * tab.
 */
namespace Solvane.Game.Heroes;

/// <summary>The armory's materials: the player's own, or all that there are.</summary>
public sealed class HeroArmoryMaterials : ButtonReceiver
{
    [Wired] private DisplayMaterials displayMaterials = null!;

    private ActiveMaterialTab lastActiveTab = ActiveMaterialTab.MyMaterials;

    public HeroArmoryMaterials() => this.WhenItemsChange(SetMaterials);

    public enum ActiveMaterialTab
    {
        MyMaterials = 0,
        AllMaterials = 1,
    }

    public override void PassActiveTab(int index)
    {
        // The list of the current tab is built already when this is enabled, so a repeated call
        // need not build it again.
        if ((ActiveMaterialTab)index == lastActiveTab)
            return;
        lastActiveTab = (ActiveMaterialTab)index;
        SetMaterials();
    }

    protected override void HandleEnabled() => SetMaterials();

    private void SetMaterials()
    {
        if (lastActiveTab == ActiveMaterialTab.AllMaterials)
            displayMaterials.AllMaterialsBuildList();
        else
            displayMaterials.MyMaterialsBuildList();
    }
}
