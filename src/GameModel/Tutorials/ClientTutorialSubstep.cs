namespace Solvane.GameModel.Tutorials;

/// <summary>One thing that the player is led through.</summary>
public abstract class ClientTutorialSubstep
{
    public abstract ITutorialAction? CreateTutorialAction(ClientTutorial tutorial);

    /// <summary>Its action has ended.</summary>
    public virtual void OnComplete()
    {
    }
}

/// <summary>A substep that a document describes.</summary>
public sealed class ClientTutorialMoldSubstep(TutorialSubstepClient clientData) : ClientTutorialSubstep
{
    public readonly TutorialSubstepClient clientData = clientData;

    public override ITutorialAction? CreateTutorialAction(ClientTutorial tutorial) =>
        TutorialClientFactory.Instance.CreateTutorialAction(clientData.GetType(), tutorial, this);
}
