namespace Solvane.GameModel.Tutorials;

/// <summary>Tells of a step whether the player still has to go through it.</summary>
public abstract class ClientTutorialValidationRule
{
    public abstract bool IsComplete();

    public abstract bool IsInvalid();

    public virtual bool IsSkipped() => false;
}

/// <summary>The step begins in the scene that the player starts in, and cannot be judged by that.</summary>
public sealed class InitialSceneRule : ClientTutorialValidationRule
{
    public override bool IsComplete() => false;

    public override bool IsInvalid() => false;
}

/// <summary>Something that a tutorial waits for before it begins.</summary>
public interface IClientTutorialPrerequisite
{
    bool CheckPrerequisiteMet();
}
