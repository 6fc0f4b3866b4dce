namespace Solvane.Game.Tutorials;

/// <summary>
/// A chapter of the first session. It reads its step from what the city and the windows show, so it also goes on after a restart, a closed
/// window, or whatever else the player has done meanwhile.
/// </summary>
public abstract class TutorialChapter(string stageName, string serverString) : TutorialBase(stageName, serverString)
{
    /// <summary>Nothing can be pointed at now, so the player is left alone until that changes.</summary>
    protected const int Aside = -1;
    private const int Nothing = -2;
    private const int Away = -3;
    private const float SecondsToHear = 0.1f;
    private const int FramesToHear = 3;

    private int shownStep = Nothing;
    private double shownAt;
    private int cardsRead;
    private int standing;
    private long celebratedFrom;

    public bool IsAside => shownStep == Aside;

    /// <summary>The buildings that the chapter leads through, in their order.</summary>
    protected virtual IReadOnlyList<BuildingLesson> Lessons => [];

    /// <summary>What the player reads first. Each card is a step, from 0 on.</summary>
    protected virtual IReadOnlyList<WindowPanel?> Cards => [];

    /// <summary>Its beginning is reported, as are its steps.</summary>
    protected virtual bool HasStages => true;

    /// <summary>Whether a player who has gone to another view is led back to the city.</summary>
    protected virtual bool LeadsHome => true;

    /// <summary>The chapter is over when it comes here.</summary>
    protected abstract int LastStep { get; }

    public override void Activate()
    {
        if (Player.GetCurrentPlayer() == null)
            return;
        if (HasStages && !HasRecord())
            RaiseStage("Start");
        Continue();
    }

    public override void Progress(TutorialEventArgs? args)
    {
        if (args is TutorialEventPanelArgs { opened: false } closed && cardsRead < Cards.Count && closed.panel == Cards[cardsRead])
            cardsRead++;
        Continue();
    }

    /// <summary>Goes to the step that the player has reached.</summary>
    public void Continue()
    {
        if (IsComplete() || tutorialController == null || Player.GetCurrentHome() is not { } home || IsAboutToCelebrate(home))
            return;
        int next = !HasRecord() && cardsRead < Cards.Count ? cardsRead
            : !ActivityManager.HasActivity() && HudStateManager.GetHudState() != HudState.PlayerBase ? LeadsHome ? Away : Aside
            : FindBuildingStep(home) ?? FindStep(home);
        if (next == shownStep && !tutorialController.HasLostTarget)
        {
            // Not before others have heard of what ended the chapter, or they would show their own windows for it.
            if (next == LastStep && Clock.Time - shownAt > SecondsToHear)
                OnCompleted();
            return;
        }

        if (HasPassed(next) && GetStageName(shownStep) is { } stage)
            RaiseStage(stage);
        SetStep(next);
        (shownStep, shownAt) = (next, Clock.Time);
        ShowStep();
    }

    /// <summary>The next look shows the step anew, in the language of then.</summary>
    public void SayAgain() => shownStep = Nothing;

    public override void ShowStep()
    {
        base.ShowStep();
        bool isShown = currentStep == Aside || currentStep == LastStep
            || (currentStep == Away ? ShowWayHome()
            : !HasRecord() && currentStep < Cards.Count ? ShowCard()
            : ShowLesson() ?? Show(currentStep));
        // What is not there yet is looked for again.
        if (!isShown)
            shownStep = Nothing;
    }

    public override void OnCompleted()
    {
        base.OnCompleted();
        tutorialController?.CleanupTutorialUI();
    }

    /// <summary>The step after all buildings stand.</summary>
    protected abstract int FindStep(City home);

    /// <summary>Points at what the step is about; false when it is not there.</summary>
    protected virtual bool Show(int step) => false;

    /// <summary>How a finished step is reported; null for one that is not.</summary>
    protected virtual string? GetStageName(int step) => Lessons.FirstOrDefault(lesson => lesson.Contains(step))?.GetStageName(step);

    /// <summary>The city hears of a finished building some frames later, and lights it up before the guide goes on.</summary>
    private bool IsAboutToCelebrate(City home)
    {
        int done = Lessons.Count(lesson => lesson.IsDone(home));
        if (done > standing)
            celebratedFrom = Clock.Frame + FramesToHear;
        standing = done;
        return Clock.Frame < celebratedFrom;
    }

    /// <summary>Whether the player has done what the shown step asked for.</summary>
    private bool HasPassed(int next) =>
        Lessons.FirstOrDefault(lesson => lesson.Contains(shownStep))?.HasPassed(shownStep, next) ?? next > shownStep;

    private int? FindBuildingStep(City home)
    {
        foreach (BuildingLesson lesson in Lessons.Where(one => GetRecordStep() < one.DoneRecord))
        {
            if (!lesson.IsDone(home))
            {
                if (lesson.FindSite(home) != null)
                    Report(lesson.DoneRecord - 1);
                return lesson.FindStep(home) ?? Aside;
            }

            // An upgrade that nobody saw begin is told apart.
            string[] way = lesson.Level == 1 ? [] : [GetRecordStep() < lesson.DoneRecord - 1 ? "A" : "B"];
            RaiseStage(["StructureConstructionCompleted", lesson.Type.ToString(), .. way]);
            Report(lesson.DoneRecord);
        }

        return null;
    }

    private bool ShowCard()
    {
        switch (Cards[currentStep])
        {
            case TutorialBaseUIPanel card:
                card.ShowTutorialBasePanel();
                return true;
            case TutorialWelcomePanel card:
                card.OnNewGameStart();
                return true;
            default:
                cardsRead++;
                return false;
        }
    }

    private bool ShowWayHome()
    {
        tutorialController!.Say("tutorial_hint_city");
        return tutorialController.ShowOtherView();
    }

    private bool? ShowLesson() => Lessons.FirstOrDefault(lesson => lesson.Contains(currentStep))?.Show(tutorialController!, currentStep);
}
