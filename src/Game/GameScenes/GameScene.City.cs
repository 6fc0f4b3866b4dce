namespace Solvane.Game.GameScenes;

public sealed partial class GameScene
{
    [Wired] public SlotController? slotController;
    [Wired] public CityAttackController? cityAttackController;
}
