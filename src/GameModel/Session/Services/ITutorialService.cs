/*
 * Tells whether a tutorial is active at the moment of the call.
 */
namespace Solvane.GameModel.Session;

public interface ITutorialService
{
    bool IsTutorialActive();
}
