namespace Solvane.Game.Tutorials;

/// <summary>
/// Leads new players through their first steps. It chooses the chapter from the records that the server keeps, and tells everybody else
/// whether the player is being led.
/// </summary>
public sealed partial class TutorialController : Component
{
    private const float SecondsBetweenLooks = 0.2f;
    private const float SecondsAfterGreetings = 1;
    private const int GrownLaboratory = 2;
    private const int SecondsOfFirstSession = 360;
    private const int SecondsUntilTooLate = 6000;

    private readonly TutorialMilestones milestones;
    private readonly OneRequest offers = new();
    private TutorialBase? currentTutorial;
    private bool tutorialInProgress;
    private bool initialSession;
    private bool hasGreeted;

    public TutorialController() => milestones = new TutorialMilestones(this);

    public TutorialType Type { get; set; } = TutorialType.Normal;

    private static bool IsCelebrating => WorldUIController.Get() is { IsCelebrating: true } or { IsTellingGains: true };

    private static Structure? FindLaboratory(Player? player) => player?.GetHome().GetStructureByBuildingType(StructureType.ResearchLab);

    private static bool IsResearchPending(Player? player) =>
        ValidateTutorial(player, Tutorial8ResearchLab.tutorial8ServerString, Tutorial8ResearchLab.serverSteps);

    private static bool IsMandatoryPending(Player? player) =>
        ValidateTutorial1(player) || ValidateTutorial2(player) || ValidateTutorial4(player)
        || ValidateTutorial5(player) || ValidateTutorial6(player);

    /// <summary>What a tutorial of the documents waits for.</summary>
    public GuidedAction? Action { get; set; }

    /// <summary>A tutorial of the documents wants the player to itself.</summary>
    public bool IsBlocked { get; set; }

    public bool IsLedByChapter =>
        tutorialInProgress && Type != TutorialType.Disabled && currentTutorial?.IsComplete() != true
        && currentTutorial is not TutorialChapter { IsAside: true };

    /// <summary>The player is being led, so others hold back.</summary>
    public bool IsTutorialInProgress() => IsBlocked || IsLedByChapter;

    public static bool IsTutorialActive() => UIController.IsTutorialInProgress();

    public TutorialBase? GetCurrentTutorial() => currentTutorial;

    public static bool ShouldTutorialBeInProgress(Player? player) =>
        player != null && (IsMandatoryPending(player) || ValidateTutorial8(player));

    /// <summary>Of the player's hero, even if an enemy holds it; -1 without one.</summary>
    public static int GetHeroLevel() => HeroContext.Shown?.Level ?? -1;

    /// <summary>Whether steps are left. A tutorial that the documents do not know could never end.</summary>
    public static bool ValidateTutorial(Player? player, string tutorialServerString, int[] serverSteps) =>
        player != null
        && MoldManager.Get()?.FindMold<TutorialMold>(tutorialServerString) != null
        && (player.tutorials.Get(tutorialServerString)?.Step ?? 0) < serverSteps.Length;

    public static bool ValidateTutorial1(Player? player) =>
        ValidateTutorial(player, Tutorial1NewPlayer.tutorialServerString, Tutorial1NewPlayer.serverSteps);

    public static bool ValidateTutorial2(Player? player) =>
        ValidateTutorial(player, Tutorial2MainObjective.tutorial2ServerString, Tutorial2MainObjective.serverSteps);

    public static bool ValidateTutorial4(Player? player) =>
        ValidateTutorial(player, Tutorial4LevelUpHQ.tutorial4ServerString, Tutorial4LevelUpHQ.serverSteps);

    public static bool ValidateTutorial5(Player? player) =>
        ValidateTutorial(player, Tutorial5Collection.tutorial5ServerString, Tutorial5Collection.serverSteps);

    public static bool ValidateTutorial6(Player? player) =>
        ValidateTutorial(player, Tutorial6Barracks.tutorial6ServerString, Tutorial6Barracks.serverSteps);

    public static bool ValidateTutorial8(Player? player) =>
        FindLaboratory(player)?.Level is > 0 and < GrownLaboratory && IsResearchPending(player);

    public bool IsFirstTutorialActive() => Type switch
    {
        TutorialType.Normal => ValidateTutorial6(Player.GetCurrentPlayer()),
        TutorialType.Short => ValidateTutorial4(Player.GetCurrentPlayer()),
        _ => false,
    };

    /// <summary>Begins the first chapter that is left.</summary>
    public void UpdatePlayerTutorials(Player? player)
    {
        if (ValidateTutorial1(player))
        {
            CorePlayerEvents.FireTutorialEvent(new TutorialStageEventArgs("Start"));
            SetCurrentTutorial(new Tutorial1NewPlayer("new_player"));
        }
        else if (ValidateTutorial2(player))
            SetCurrentTutorial(new Tutorial2MainObjective("main_objective"));
        else if (ValidateTutorial4(player))
            SetCurrentTutorial(new Tutorial4LevelUpHQ("level_up_hq"));
        else if (Type == TutorialType.Normal && ValidateTutorial5(player))
            SetCurrentTutorial(new Tutorial5Collection("collection"));
        else if (Type == TutorialType.Normal && ValidateTutorial6(player))
            SetCurrentTutorial(new Tutorial6Barracks("barracks"));
        else if (ValidateTutorial8(player))
            SetCurrentTutorial(new Tutorial8ResearchLab("research"));
        // A laboratory that has grown already needs no explanation any more.
        else if (FindLaboratory(player)?.Level >= GrownLaboratory && IsResearchPending(player))
        {
            new CompleteTutorialTaskSLV(Tutorial8ResearchLab.tutorial8ServerString, skipTutorialUi: false).Execute();
            if (currentTutorial is Tutorial8ResearchLab)
                EndCurrentTutorial();
        }
    }

    public void SetCurrentTutorial(TutorialBase? tutorial)
    {
        currentTutorial?.SetInactive();
        currentTutorial = tutorial;
        tutorialInProgress = ShouldTutorialBeInProgress(Player.GetCurrentPlayer());
        tutorial?.Activate();
        tutorialInProgress = ShouldTutorialBeInProgress(Player.GetCurrentPlayer());
    }

    /// <summary>The chapter ends without the windows that close the first session.</summary>
    public void EndCurrentTutorial()
    {
        SetCurrentTutorial(null);
        CleanupTutorialUI();
    }

    /// <summary>The first session is over.</summary>
    public void Finished()
    {
        EndCurrentTutorial();
        CorePlayerEvents.FireTutorialEvent(new TutorialStageEventArgs("End"));
        OweLastWords();
        SayLastWords();
        // A player who has built the laboratory before the barracks hears of it after that.
        UpdatePlayerTutorials(Player.GetCurrentPlayer());
    }

    /// <summary>What the guide says at the end is said again at the next start, until the player has read it.</summary>
    public static void OweLastWords() => StoredSettings.LastWordsFor.Value = Player.GetCurrentPlayer()?.UniqueId ?? 0;

    protected override void HandleCreated()
    {
        initialSession = IsFirstTutorialActive();
        tutorialInProgress = ShouldTutorialBeInProgress(Player.GetCurrentPlayer());
        tutorialMaskButton.Clicked.Add(OnMaskClick);
        CleanupTutorialUI();
        this.WhenLanguageChanges(() => (currentTutorial as TutorialChapter)?.SayAgain());
        this.ListenAlways(() => GameClient.Session?.PlayerInitEvent, (_, _) => Init());
        FollowTutorialEvents();
        this.ListenAlways(hub => hub.StructureEvent, (_, args) =>
        {
            // What has been finished is seen before the guide goes on.
            if (args.EventType != StructureEventType.StructureConstructionCompleted)
                (currentTutorial as TutorialChapter)?.Continue();
            OnStructureEvent(args);
        });
        this.ListenAlways(hub => hub.HeroEvent, (_, args) =>
        {
            if (args.EventType == HeroEventType.LevelUp)
                milestones.TellOfHeroLevel();
        });
    }

    /// <summary>What stands in the city may have left the screen.</summary>
    protected override void HandleRectChanged()
    {
        if (hasCaption)
            (currentTutorial as TutorialChapter)?.SayAgain();
    }

    protected override void HandleFrame()
    {
        ShowWhatCanBeReached();
        if ((currentTutorial is TutorialChapter || Action != null) && !IsScheduled(nameof(Continue)))
            Schedule(nameof(Continue), SecondsBetweenLooks);
    }

    private void Continue()
    {
        if (IsCelebrating)
            return;
        (currentTutorial as TutorialChapter)?.Continue();
        // The window that celebrates a chapter begins the next one, unless something else has taken its place.
        if (currentTutorial?.IsComplete() == true && !ActivityManager.HasActivity() && !ActivityQueue.HasActivities())
        {
            EndCurrentTutorial();
            UpdatePlayerTutorials(Player.GetCurrentPlayer());
        }

        if (hasGreeted && !IsLedByChapter)
            Action?.Look();
    }

    private void Init()
    {
        if (Player.GetCurrentPlayer() is not { } player)
        {
            LogUtils.LogWarning("Player controller init called when player is null");
            return;
        }

        DailyGreeting.AfterCity(this, nameof(OnGreeted), OnGreeted, SecondsAfterGreetings);
        milestones.Begin(player);
        if (Type != TutorialType.Disabled)
            UpdatePlayerTutorials(player);
        if (initialSession)
        {
            SoundManager.instance?.PlayWelcomeToMurkfellVoiceFX();
            Repeat(nameof(TellOfWorld), SecondsOfFirstSession, 60);
            Schedule(nameof(SecondsUntilTooLate), SecondsUntilTooLate, () => Cancel(nameof(TellOfWorld)));
        }
        else
        {
            SoundManager.instance?.PlayWelcomeBackVoiceFX();
        }

        if (IsTutorialInProgress())
            return;
        if (StoredSettings.LastWordsFor is { IsStored: true, Value: var uid } && uid == player.UniqueId)
            DailyGreeting.AfterCity(this, nameof(SayLastWords), SayLastWords);
        DailyGreeting.AfterCity(this, nameof(milestones.TellOfHeroLevel), milestones.TellOfHeroLevel);
    }

    /// <summary>What the day has brought comes first.</summary>
    private void OnGreeted()
    {
        hasGreeted = true;
        if (IsTutorialInProgress())
            return;
        milestones.CountLogin();
        TutorialMilestones.WarnOfRegionTransfer(Player.GetCurrentHome().GetStructureByBuildingType(StructureType.Headquarters));
    }

    /// <summary>Tells players who have looked around in the city for a while of the world, once nothing else is going on.</summary>
    private void TellOfWorld()
    {
        if (ActivityManager.HasActivity() || ActivityQueue.HasActivities() || IsTutorialInProgress())
            return;
        Cancel(nameof(TellOfWorld));
        new Tutorial10WorldMap().Activate();
    }

    private void OnStructureEvent(StructureEventArgs args)
    {
        if (args.EventType is StructureEventType.StructureConstructionCompleted or StructureEventType.StructureInstantCompleted
            && args.Structure.IsStructureType(StructureType.ResearchLab)
            && (currentTutorial is Tutorial8ResearchLab || !IsTutorialInProgress()))
            UpdatePlayerTutorials(Player.GetCurrentPlayer());
        milestones.OnStructureEvent(args);
    }

    private void SayLastWords()
    {
        tutorialFinishedPanel?.ShowTutorialBasePanel();
        recommendedDirectionPanel?.ShowTutorialBasePanel();
    }

    /// <summary>Heard without a guard: where this fails, the hub has to know it and skips the step.</summary>
    private void FollowTutorialEvents()
    {
        if (CorePlayerEvents.Get() is not { } hub)
            return;
        hub.TutorialEvent.Add(OnTutorialEvent);
        WhenDestroyed(() => hub.TutorialEvent.Remove(OnTutorialEvent));
    }

    private void OnTutorialEvent(object? sender, EventArgs args)
    {
        if (Player.GetCurrentPlayer() is not { } player || currentTutorial == null)
            return;
        if (!currentTutorial.IsComplete())
            currentTutorial.Progress(args as TutorialEventArgs);
        // New players see no offers before they know their city.
        if (player.tutorials.Get(Tutorial6Barracks.tutorial6ServerString)?.IsComplete() == true)
            offers.Run(PlayerUpdateSalesTask.CreateDailyOffersTask());
    }
}
