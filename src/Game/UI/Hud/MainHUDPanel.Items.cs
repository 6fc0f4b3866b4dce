namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public WindowPanel? itemsPanel;
    [Wired] public WindowPanel? itemResourcePanel;
    [Wired] public MultipleUseItemPanel? multipleItemUsePanel;
    [Wired] public MultipleBuyItemPanel? multipleBuyItemPanel;
    [Wired] public WindowPanel? lootBoxRewardPanel;
    [Wired] public WindowPanel? LootBoxPercentageInformationPanel;
}
