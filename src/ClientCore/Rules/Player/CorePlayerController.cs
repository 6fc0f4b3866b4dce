/*
 * Forms the core of the signed-in player's controller, with Attach and Detach as the two ends of
 * its work on a player. It also holds the tutorial controller that others set and read. Power is
 * calculated through the instance, or by a static method that is given its player. The lite action
 * in progress is static too, so it can be asked about without a controller.
 */
using Solvane.ClientCore.Tutorials;

namespace Solvane.ClientCore.Rules;

/// <summary>Applies what happens to the signed-in player.</summary>
public partial class CorePlayerController : IAbstractPlayerController, IDisposable
{
    /// <summary>
    /// Null until SetTutorialController is called, and again when null is passed to it, so readers
    /// must be ready for that.
    /// </summary>
    private AbstractTutorialController? tutorialController;

    public void Attach(Player player) => throw new NotImplementedException();

    public void Detach() => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();

    public ISlotController? GetSlotController() => throw new NotImplementedException();

    public AbstractTutorialController? GetTutorialController() => tutorialController;

    /// <summary>
    /// Only the reference is swapped; the former controller is not told, so whoever replaces it has
    /// to end its work.
    /// </summary>
    public void SetTutorialController(AbstractTutorialController? controller) => tutorialController = controller;

    public void RefreshMissions() => throw new NotImplementedException();

    public void CalculatePower(PowerChangeSource source) => throw new NotImplementedException();

    /// <summary>
    /// Passes straight on to CalculatePower, so a change there changes both.
    /// </summary>
    public void ForceCalculatePower(PowerChangeSource source) => CalculatePower(source);

    public static long CalculatePowerFromPlayer(Player player) => throw new NotImplementedException();

    public static LiteAction? GetLiteActionInProgress() => throw new NotImplementedException();

    /// <summary>
    /// Derived from the lookup each time and not kept as a flag, so the two cannot disagree.
    /// </summary>
    public static bool HasLiteActionInProgress() => GetLiteActionInProgress() != null;
}
