namespace Solvane.GameModel.Events;

/// <summary>Which of the game's large views is on the screen.</summary>
public enum HudState
{
    PlayerBase = 0,
    WorldMap = 1,
    MinigameBattle = 2,
    RegionMap = 3,
    RegionView = 4,
    NuclearWorldView = 5,
    Tutorial = 6,
    TitanBattle = 7,
}
