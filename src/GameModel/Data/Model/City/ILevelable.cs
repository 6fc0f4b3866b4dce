/*
 * Gives access to an item's levels by index and moves it up a level.
 */
namespace Solvane.GameModel.Data;

public interface ILevelable : ILevelableItem
{
    int GetMaxLevel();

    ILevel? GetLevelAt(int index);

    ILevel? GetCurrentLevel();

    ILevel? GetNextLevel();

    void LevelUp(bool wasInstant, bool upgrading);
}
