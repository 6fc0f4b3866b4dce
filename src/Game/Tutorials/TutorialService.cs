/*
 * Answers whether a tutorial is running by asking UIController on each call, keeping no state.
 */
namespace Solvane.Game.Tutorials;

/// <inheritdoc/>
public sealed class TutorialService : ITutorialService
{
    public bool IsTutorialActive() => UIController.IsTutorialInProgress();
}
