/*
 * Holds wired references to the city scene's widgets, some typed only as Component, so callers
 * must fetch a more specific type themselves.
 */
namespace Solvane.Game.UI;

public sealed partial class UIController
{
    [Wired] public SlotSelectionPanel? slotSelectionPanel;
    [Wired] public Component? floatingMessagePanel;
    [Wired] public WorldUIController? worldUIController;
    [Wired] public Component? cityBuffController;
    [Wired] public Component? playerRewardToastController;
    [Wired] public Component? resourceCollectAllMessageTemplate;
}
