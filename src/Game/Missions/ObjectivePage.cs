/*
 * Draws the objectives page from the shared objective cache and claims finished objectives in
 * bulk. Refresh rebuilds the recommendation, the claim button and the rows together, on enabling
 * and on either objective event. FindClaimable feeds both the number on the button and the list
 * that a click sends, so the two follow one rule.
 */
namespace Solvane.Game.Missions;

/// <summary>The objectives: on top what is best done next, below it what can be claimed and what comes after.</summary>
[LanguageKeys]
public sealed class ObjectivePage : Component
{
    private const string ClaimKey = "claim_param_objectives";
    private const int MostPerGroup = 4;
    private const int MostPerClaim = 100;

    /// <summary>
    /// The order here is the order of the rows before finished ones are moved up. Troops and
    /// defences form one group, so they are asked for together under a single MostPerGroup.
    /// </summary>
    private static readonly ObjectiveCategoryType[][] objectiveCategories =
    [
        [ObjectiveCategoryType.Structure],
        [ObjectiveCategoryType.Research],
        [ObjectiveCategoryType.Troops, ObjectiveCategoryType.Defences],
        [ObjectiveCategoryType.Hero],
        [ObjectiveCategoryType.Key],
    ];

    [Wired] private UIRect nextBox = null!;
    [Wired] private ComponentMissionExpanded recommendedMission = null!;
    [Wired] private Label collectMultiObjectiveLabel = null!;
    [Wired] private Button collectMultiButton = null!;
    [Wired] private SceneObject claimSpinner = null!;
    [Wired] private ScrollView listView = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ComponentMissionExpanded missionObjectiveComponent = null!;
    [Wired] private UIRect emptyNote = null!;

    private readonly RowList<ComponentMissionExpanded, PriorityObjective> rows = new();
    private readonly RequestButton request;

    public ObjectivePage()
    {
        request = new RequestButton(this);
        this.Follow(hub => hub.ObjectiveEvent, Refresh);
        this.Follow(hub => hub.ObjectiveMultipleClaimEvent, Refresh);
    }

    public IReadOnlyList<ComponentMissionExpanded> Rows => rows.Rows;

    protected override void HandleCreated() => rows.EmptyNote = emptyNote.Object;

    protected override void HandleEnabled()
    {
        Refresh();
        // Done only on enabling: a refresh caused by an event leaves the player's place in the
        // list alone.
        listView.ResetVertical(1);
    }

    /// <summary>
    /// Objectives of the ObjectiveRush category are left out, so they neither count on the button
    /// nor go into the claim.
    /// </summary>
    private static List<string> FindClaimable() =>
    [
        .. (MissionUtils.Objectives?.GetCompletedObjectives() ?? [])
            .Where(
                one => ObjectiveCategoryTypeConverter.Get(one.GetObjectiveMold()?.category?.subtype) != ObjectiveCategoryType.ObjectiveRush)
            .Select(objective => objective.objectiveSubtype),
    ];

    private void Refresh()
    {
        // Without a cache the page still draws: no recommendation, no claim button and an empty
        // list.
        ObjectiveCache? cache = MissionUtils.Objectives;
        PriorityObjective? next = cache?.GetCurrentObjective(ObjectiveCategoryType.Structure, ObjectiveCategoryType.Research);
        nextBox.Object.SetActive(next != null);
        if (next?.GetObjective() is { } objective)
            recommendedMission.CreateMissionExpanded(objective, next.level);

        int claimable = FindClaimable().Count;
        collectMultiButton.Object.SetActive(claimable > 0);
        // Capped like the task itself: with 130 claimable the label says 100.
        collectMultiObjectiveLabel.Text = LanguageContext.GetText(ClaimKey, Math.Min(claimable, MostPerClaim));

        // The sort below is stable, so finished objectives come first and both halves keep their
        // group order.
        List<PriorityObjective> listed = [];
        foreach (ObjectiveCategoryType[] group in objectiveCategories)
            cache?.AddFilteredObjectives(listed, group, MostPerGroup);
        // Beside the button that claims them all stands what can be claimed.
        listed = [.. listed.OrderByDescending(one => one.GetObjective()?.GetLevelAt(one.level)?.IsComplete() == true)];
        rows.Fill(scrollView, missionObjectiveComponent, listed, (row, one) => row.CreateMissionExpanded(one.GetObjective()!, one.level));
    }

    private void OnClaimAllObjectivesClick()
    {
        // The list is gathered anew at the click, and a request still pending blocks a second one.
        if (request.IsPending || FindClaimable() is not { Count: > 0 } claimable)
            return;
        var task = new ObjectiveCollectMultipleTask(claimable, MostPerClaim);
        request.Ask(task, collectMultiButton, claimSpinner);
    }
}
