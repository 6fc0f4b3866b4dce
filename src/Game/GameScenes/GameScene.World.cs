namespace Solvane.Game.GameScenes;

public sealed partial class GameScene
{
    [Wired] public Component? worldSelectionController;
    [Wired] public Component? worldMapController;
    [Wired] public Component? regionController;
}
