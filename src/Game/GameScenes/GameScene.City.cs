/*
 * Gives the scene root its city controllers, as nullable wired fields that no code here sets.
 */
namespace Solvane.Game.GameScenes;

public sealed partial class GameScene
{
    [Wired] public CitySelectionController? citySelectionController;
    [Wired] public Component? collectableSelectionController;
    [Wired] public SlotController? slotController;
    [Wired] public CityAttackController? cityAttackController;
}
