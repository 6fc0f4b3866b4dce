using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>
/// A substep as the <see cref="SubstepTable"/> tells it: the guide does something, then waits or points until it is done.
/// </summary>
public sealed class SubstepAction(ClientTutorial tutorial, ClientTutorialMoldSubstep step) : GuidedAction(tutorial, step)
{
    private Component? stage;
    private bool hasBegun;

    /// <summary>What the guide does herself, once; false while she cannot.</summary>
    public Func<bool>? Begin { get; init; }

    /// <summary>The substep ends with it. Without it, one that points ends with the tap, any other as soon as it has begun.</summary>
    public Func<bool>? IsDone { get; init; }

    /// <summary>Points at what the player is to tap, and hands over what ends the substep; false while it is not there.</summary>
    public Func<Action, bool>? Point { get; init; }

    public override void Set()
    {
        stage = OpenWindow;
        base.Set();
    }

    protected override bool Show()
    {
        if (!hasBegun && Begin != null)
        {
            // A player who has opened another window comes back to this.
            if (OpenWindow is { } open && open != stage)
                return true;
            if (!Begin())
                return false;
            hasBegun = true;
        }

        if (IsDone == null ? Point == null : IsDone())
        {
            Complete();
            return true;
        }

        return Point?.Invoke(Complete) ?? true;
    }
}
