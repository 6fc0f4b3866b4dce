namespace Solvane.Game.CityPanels;

/// <summary>The way to everything that is counted in the player's city.</summary>
public sealed class FacilityOverviewMainPanel : WindowPanel
{
    [Wired] private SceneObject knowledgeButton = null!;

    // Not every world has stats of this kind.
    protected override void HandleEnabled() => knowledgeButton.SetActive(FacilityOverviewStats.Of(OverviewPanelType.knowledge).Any());

    private void OpenStatCategoryOnClick(OverviewPanelType category) => UIController.Show<FacilityOverviewStatPanel>(
        window => window.Init(category));

    private void OpenCapacityPanelOnClick() => UIController.Show<FacilityOverviewStatPanel>(window => window.InitCapacities());

    private void OpenResourceCategoryOnClick() => UIController.Show<FacilityOverviewResourcesPanel>(window => window.Init());

    private void OpenArmyPanelOnClick() => UIController.Show<FacilityOverviewArmyPanel>(window => window.Init());
}
