/*
 * Reaches the windows for using and buying items and for opening loot boxes. Each read is a new
 * lookup that may give null, so keep the result in a local when using it more than once.
 */
namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    public ItemsPanel? itemsPanel => UIController.Window<ItemsPanel>();
    public ItemsResourcePanel? itemResourcePanel => UIController.Window<ItemsResourcePanel>();
    public MultipleUseItemPanel? multipleItemUsePanel => UIController.Window<MultipleUseItemPanel>();
    public MultipleBuyItemPanel? multipleBuyItemPanel => UIController.Window<MultipleBuyItemPanel>();
    public LootBoxRewardPanel? lootBoxRewardPanel => UIController.Window<LootBoxRewardPanel>();
    public LootBoxPercentageInformationPanel? LootBoxPercentageInformationPanel => UIController.Window<LootBoxPercentageInformationPanel>();
}
