/*
 * Answers yes or no whether a tutorial is active.
 */
namespace Solvane.ClientCore.Session;

public interface ITutorialService
{
    bool IsTutorialActive();
}
