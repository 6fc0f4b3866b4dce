/*
 * Gives a name, or null where there is none to tell.
 */
namespace Solvane.GameModel.Data;

public interface INameable
{
    string? GetName();
}
