namespace Solvane.Engine;

/// <summary>Code that belongs to a state of an animation file. Each animator has its own.</summary>
public abstract class StateBehaviour
{
    /// <summary>The animator has changed to the state.</summary>
    protected virtual void HandleEntered(Animator animator)
    {
    }

    internal void CallEntered(Animator animator) => HandleEntered(animator);
}
