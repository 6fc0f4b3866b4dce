namespace Solvane.Game.GameScenes;

public sealed partial class GameScene
{
    [Wired] public Component? citySelectionController;
    [Wired] public Component? collectableSelectionController;
    [Wired] public Component? slotController;
    [Wired] public Component? cityAttackController;
}
