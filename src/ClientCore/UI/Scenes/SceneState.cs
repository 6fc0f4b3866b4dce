namespace Solvane.ClientCore.UI;

/// <summary>What a scene is for.</summary>
public enum SceneState
{
    Intro = 0,
    Loading = 1,
    RootGame = 2,
    Game = 3,
    Minigame = 4,
    World = 5,
    Tutorial = 6,
    TitanBattle = 7,
}
