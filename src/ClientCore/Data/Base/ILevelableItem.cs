/*
 * Lets code read and change a level without knowing the class.
 */
namespace Solvane.ClientCore.Data;

public interface ILevelableItem
{
    int GetLevel();

    void SetLevel(int value);
}
