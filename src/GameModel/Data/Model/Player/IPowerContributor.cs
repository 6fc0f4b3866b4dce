/*
 * Lets different kinds of objects report their present power alike.
 */
namespace Solvane.GameModel.Data;

public interface IPowerContributor
{
    long GetCurrentPower();
}
