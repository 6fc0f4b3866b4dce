namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    public WindowPanel? itemsPanel => UIController.Window("ItemsPanel");
    public WindowPanel? itemResourcePanel => UIController.Window("ItemsResourcePanel");
    public MultipleUseItemPanel? multipleItemUsePanel => UIController.Window<MultipleUseItemPanel>();
    public MultipleBuyItemPanel? multipleBuyItemPanel => UIController.Window<MultipleBuyItemPanel>();
    public WindowPanel? lootBoxRewardPanel => UIController.Window("LootBoxRewardPanel");
    public WindowPanel? LootBoxPercentageInformationPanel => UIController.Window("LootBoxPercentageInformationPanel");
}
