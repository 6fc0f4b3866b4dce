namespace Solvane.Engine;

/// <summary>Plays the clips of an animation file, one state at a time.</summary>
public sealed class Animator : Component
{
    public AnimationState Current => default;

    public void SetTrigger(string name)
    {
    }

    public void ResetTrigger(string name)
    {
    }

    public void Set(string name, int value)
    {
    }

    public void Set(string name, bool value)
    {
    }

    /// <summary>Plays the current state's clip again from a moment.</summary>
    public void Restart(float at = 0)
    {
    }

    public float ClipLength(string clip) => 0;

    public T? Behaviour<T>() where T : class => null;
}
