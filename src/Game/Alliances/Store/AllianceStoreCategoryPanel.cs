namespace Solvane.Game.Alliances;

/// <summary>The shelves of the alliance's store, where credits are spent.</summary>
public sealed class AllianceStoreCategoryPanel : WindowPanel
{
    public AllianceStoreCategoryPanel() => this.CloseWithoutAlliance();

    public override bool BlockInput => true;

    private void OnCategoryButtonClick(MainShopCategoryType category) =>
        UIController.Show<AllianceStorePanel>(store => store.Init(category));
}
