namespace Solvane.Game.UI;

public sealed partial class UIController
{
    [Wired] public Component? slotSelectionPanel;
    [Wired] public Component? floatingMessagePanel;
    [Wired] public Component? worldUIController;
    [Wired] public Component? cityBuffController;
    [Wired] public Component? playerRewardToastController;
    [Wired] public Component? resourceCollectAllMessageTemplate;
}
