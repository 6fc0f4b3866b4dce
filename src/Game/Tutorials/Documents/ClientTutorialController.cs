/*
 * Turns tutorial documents into ClientTutorial objects made of steps, validation rules and
 * substeps. CreateClientTutorial looks the document up by subtype and builds the steps in the
 * document's order, while the two tables translate a subtype into a prerequisite or a rule.
 * BranchAction calls CreatePrerequisite as well, so branches and tutorials are judged by the same
 * kinds.
 */
using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>
/// Runs the tutorials that the client's documents describe. Those without steps there are the chapters, which
/// the guide leads through itself.
/// </summary>
public sealed class ClientTutorialController : AbstractTutorialController
{
    private static readonly Dictionary<string, Func<string, IClientTutorialPrerequisite>> prerequisites = new()
    {
        ["tutorial_complete"] = tutorial => new TutorialCompletePrerequisite(tutorial),
        ["holds_item"] = item => new HoldsItemRule(item),
        ["review_due"] = level => new ReviewDuePrerequisite(level),
    };

    private static readonly Dictionary<string, Func<string, ClientTutorialValidationRule>> rules = new()
    {
        ["initial_scene"] = _ => new InitialSceneRule(),
        ["holds_item"] = item => new HoldsItemRule(item),
    };

    /// <summary>
    /// Runs before the first use of this class, so the substep documents are registered before a
    /// tutorial is built from them.
    /// </summary>
    static ClientTutorialController() => SubstepTable.Register(TutorialClientFactory.Instance);

    /// <summary>The playlists name them all.</summary>
    public override string[] FirstPlayTutorial => [];

    public override string[] ExtendedTutorial => [];

    /// <summary>
    /// An unknown subtype still yields a prerequisite, unlike an unknown validation, which
    /// CreateClientTutorial drops.
    /// </summary>
    internal static IClientTutorialPrerequisite CreatePrerequisite(TutorialPrerequisiteClient document) =>
        prerequisites.TryGetValue(document.subtype, out var create)
            ? create(ReadSubject(document.parameters))
            : new UnknownPrerequisite(document.subtype);

    protected override void ToggleTutorialUIBlocking(bool blockUI) => UIController.Part<TutorialController>()?.IsBlocked = blockUI;

    protected override ClientTutorial? CreateClientTutorial(string tutorialSubtype)
    {
        // Null both for an unknown subtype and for a document without steps; an empty array of
        // steps still makes a tutorial.
        if (MoldManager.GetClient()?.FindMold<TutorialClient>(tutorialSubtype) is not { steps: { } steps } document)
            return null;
        bool isFirst = GetActivePlaylist(TutorialPlaylistType.Ftue)?.tutorials?.Any(one => one?.subtype == tutorialSubtype) == true;
        var tutorial = new ClientTutorial(tutorialSubtype) { manualTriggerOnly = document.manual_trigger,
            isFTUE = isFirst, blockUI = isFirst };
        tutorial.prerequisites.AddRange((document.prerequisites ?? []).Select(CreatePrerequisite));
        foreach (TutorialStepClient described in steps)
        {
            var step = new ClientTutorialStep(tutorial.MaxSteps());
            step.validationRules.AddRange((described.validations ?? []).Where(one => rules.ContainsKey(one.subtype))
                .Select(one => rules[one.subtype](ReadSubject(one.parameters))));
            step.substeps.AddRange(
                (described.substeps ?? []).OfType<TutorialSubstepClient>().Select(one => new ClientTutorialMoldSubstep(one)));
            tutorial.steps.Add(step);
        }

        return tutorial;
    }

    /// <summary>
    /// Takes the first parameter's value whatever its key; without one the subject is empty, not
    /// null.
    /// </summary>
    private static string ReadSubject(KeyValueParamClient[]? parameters) => parameters?.FirstOrDefault()?.value ?? "";
}
