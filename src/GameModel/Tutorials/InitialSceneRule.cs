namespace Solvane.GameModel.Tutorials;

/// <summary>The step begins in the scene that the player starts in, and cannot be judged by that.</summary>
public sealed class InitialSceneRule : ClientTutorialValidationRule
{
    public override bool IsComplete() => false;

    public override bool IsInvalid() => false;
}
