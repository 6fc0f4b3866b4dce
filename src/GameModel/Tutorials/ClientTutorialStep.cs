namespace Solvane.GameModel.Tutorials;

/// <summary>A part of a tutorial that the server counts. It consists of substeps.</summary>
/// <param name="index">Its place in the tutorial.</param>
public sealed class ClientTutorialStep(int index)
{
    public readonly int index = index;
    public readonly List<ClientTutorialSubstep> substeps = [];
    public readonly List<ClientTutorialValidationRule> validationRules = [];

    private int activeSubstep;

    public int GetSubstepCount() => substeps.Count;

    public int GetActiveSubstep() => activeSubstep;

    public void SetActiveSubstep(int substep) => activeSubstep = substep;

    /// <summary>Begins the substep that the step has come to; null when there is none, or nothing that could run it.</summary>
    public ITutorialAction? CreateTutorialAction(ClientTutorial tutorial) =>
        substeps.ElementAtOrDefault(activeSubstep)?.CreateTutorialAction(tutorial);

    /// <summary>Whether the step was done already. The scene alone says nothing about that.</summary>
    public bool CheckComplete() =>
        validationRules.Exists(rule => rule is not InitialSceneRule)
        && validationRules.TrueForAll(rule => rule is InitialSceneRule || rule.IsComplete());

    /// <summary>There is nothing to do for this player.</summary>
    public bool CheckSkipped() => validationRules.Exists(rule => rule.IsSkipped());

    /// <summary>Whether the step was done once, and has to be done again.</summary>
    public bool CheckInvalid() => validationRules.Exists(rule => rule.IsInvalid());
}
