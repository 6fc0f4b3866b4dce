/*
 * Lets callers read and change a level without knowing the concrete class.
 */
namespace Solvane.GameModel.Data;

public interface ILevelableItem
{
    int GetLevel();

    void SetLevel(int value);
}
