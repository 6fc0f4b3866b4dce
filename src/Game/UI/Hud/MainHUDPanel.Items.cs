namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public WindowPanel? itemsPanel;
    [Wired] public WindowPanel? itemResourcePanel;
    [Wired] public WindowPanel? multipleItemUsePanel;
    [Wired] public WindowPanel? multipleBuyItemPanel;
    [Wired] public WindowPanel? lootBoxRewardPanel;
    [Wired] public WindowPanel? LootBoxPercentageInformationPanel;
}
