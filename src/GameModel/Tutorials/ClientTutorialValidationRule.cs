namespace Solvane.GameModel.Tutorials;

/// <summary>Tells of a step whether the player still has to go through it.</summary>
public abstract class ClientTutorialValidationRule
{
    public abstract bool IsComplete();

    public abstract bool IsInvalid();

    public virtual bool IsSkipped() => false;
}
