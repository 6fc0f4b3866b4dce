namespace Solvane.Game.Missions;

/// <summary>
/// Recommends now and then what to build or research next, with a button that leads there, speeds the work up or ends it for free. It stays
/// away while a tutorial leads the player.
/// </summary>
[LanguageKeys]
public abstract class RecommendedMissionBase : Component
{
    private const string LabelKey = "hud_recommended_mission_label";
    private const float InitialBannerTime = 5;
    private const float ShownTime = 10;

    /// <summary>Until the one that is done has gone.</summary>
    private const float LeavingTime = 0.7f;

    [Wired] private Label recommendedMissionLabel = null!;
    [Wired] private ObjectiveHelpButton helpButton = null!;

    private PriorityObjective? currentObjective;
    private bool allowRepeatedShowing = true;

    protected RecommendedMissionBase()
    {
        this.Listen(hub => hub.ObjectiveEvent, (_, args) => OnObjectiveEvent(args));
        this.Listen(hub => hub.StructureEvent, (_, _) => UpdateButton());
        this.Listen(hub => hub.ResearchEvent, (_, _) => UpdateButton());
        this.Listen(hub => hub.BoostEvent, (_, _) => UpdateButton());
        this.WhenLanguageChanges(ShowObjective);
    }

    protected bool IsShown { get; private set; }

    private bool HasNewOffer => helpButton.NewOffer != helpButton.Offer;

    /// <summary>Seconds between two showings: who has come far needs less advice.</summary>
    public static float GetPause(long collectedObjectives) => collectedObjectives switch
    {
        < 20 => 30,
        < 100 => 120,
        _ => 240,
    };

    /// <summary>Gives way to what the player has just chosen in the city.</summary>
    public void Interrupt()
    {
        if (!IsShown)
            return;
        CancelAll();
        SlideIn();
    }

    protected override void HandleEnabled()
    {
        IsShown = false;
        Schedule(nameof(SlideOut), InitialBannerTime, SlideOut);
    }

    protected override void HandleDisabled() => CancelAll();

    /// <summary>Brings it, or lets it go.</summary>
    protected abstract void Animate(bool shown);

    /// <summary>Nothing more urgent wants the player's eye.</summary>
    protected virtual bool ValidateSlideOut() =>
        !UIController.IsTutorialInProgress()
        && CitySelectionController.GetSelectionController()?.GetCurrentSelection().HasSlotSelection() != true;

    private void SlideOut()
    {
        if (!ValidateSlideOut())
        {
            Schedule(nameof(SlideOut), InitialBannerTime, SlideOut);
            return;
        }

        FindRecommendedObjective();
        // As time passes, the end of a work comes to cost nothing.
        allowRepeatedShowing |= HasNewOffer;
        if (currentObjective == null || !allowRepeatedShowing)
        {
            WaitForNext();
            return;
        }

        ShowObjective();
        Move(shown: true);
        // A mission that only speeds up what runs already comes back when it has something new to offer.
        allowRepeatedShowing = helpButton.Offer == MissionUtils.ShowMeButtonType.ShowMe;
        Schedule(nameof(SlideIn), ShownTime, SlideIn);
    }

    private void SlideIn()
    {
        Move(shown: false);
        WaitForNext();
    }

    private void WaitForNext() =>
        Schedule(nameof(SlideOut),
            GetPause(Player.GetCurrentPlayer()?.GetCounterQuantity("objectives_collected") ?? long.MaxValue), SlideOut);

    private void Move(bool shown)
    {
        if (IsShown == shown)
            return;
        IsShown = shown;
        Animate(shown);
    }

    private void FindRecommendedObjective()
    {
        PriorityObjective? next = MissionUtils.Objectives?.GetCurrentObjective(ObjectiveCategoryType.Structure,
            ObjectiveCategoryType.Research);
        if (next == currentObjective)
            return;
        currentObjective = next;
        allowRepeatedShowing = true;
    }

    private void ShowObjective()
    {
        if (currentObjective?.GetObjective() is not { } objective)
            return;
        recommendedMissionLabel.Text = LanguageContext.GetText(LabelKey, objective.GetTitle(currentObjective.level));
        helpButton.Init(objective, currentObjective.level);
    }

    private void UpdateButton()
    {
        if (currentObjective == null || !HasNewOffer)
            return;
        allowRepeatedShowing = true;
        if (IsShown)
            ShowObjective();
    }

    /// <summary>The next recommendation takes the place of the one that is done.</summary>
    private void OnObjectiveEvent(ObjectiveEventArgs? args)
    {
        if (args?.EventType != ObjectiveEventType.Complete || args.Objective?.subtype != currentObjective?.objectiveSubtype)
            return;
        CancelAll();
        Move(shown: false);
        Schedule(nameof(SlideOut), LeavingTime, SlideOut);
    }
}
