namespace Solvane.Game.CityPanels;

/// <summary>The way to everything that is counted in the player's city.</summary>
public sealed class FacilityOverviewMainPanel : WindowPanel
{
    [Wired] private SceneObject knowledgeButton = null!;

    // Not every world has stats of this kind.
    protected override void HandleEnabled() => knowledgeButton.SetActive(FacilityOverviewStats.Of(OverviewPanelType.knowledge).Any());

    private static void Open<T>(Action<T> fill)
        where T : WindowPanel
    {
        if (UIController.Window<T>() is not { } window)
            return;
        fill(window);
        ActivityManager.Show(window, false);
    }

    private void OpenStatCategoryOnClick(OverviewPanelType category) => Open<FacilityOverviewStatPanel>(window => window.Init(category));

    private void OpenCapacityPanelOnClick() => Open<FacilityOverviewStatPanel>(window => window.InitCapacities());

    private void OpenResourceCategoryOnClick() => Open<FacilityOverviewResourcesPanel>(window => window.Init());

    private void OpenArmyPanelOnClick() => Open<FacilityOverviewArmyPanel>(window => window.Init());
}
