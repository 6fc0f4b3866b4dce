namespace Solvane.Game.Tutorials;

/// <summary>What the guide tells when the city or the hero has come so far, or after so many visits.</summary>
internal sealed class TutorialMilestones(TutorialController guide)
{
    private const int LastMovingLevel = 7;
    private const int LastCountedLogin = 31;

    /// <summary>Every city begins with one.</summary>
    private const int FirstOwnOilRig = 2;

    /// <summary>Met when work at that level begins, or when it is there at once. Without levels each one counts.</summary>
    private static readonly (StructureType Type, int[] Levels, Action<TutorialController> Meet)[] milestones =
    [
        (StructureType.Headquarters, [4], _ => new Tutorial9JoinAnAlliance().Activate()),
        (StructureType.Headquarters, [3, 5], guide => guide.tutorial22CharacterNamePanel?.ShowTutorialBasePanel()),
        (StructureType.Headquarters, [6], _ => new Tutorial10WorldMap().Activate()),
        (StructureType.Headquarters, [7], _ => new Tutorial16Operations().Activate()),
        (StructureType.Headquarters, [8], guide => guide.tutorial23GameplayTipsPanel?.ShowTutorialBasePanel()),
        (StructureType.CommandPost, [1, 2], _ => new Tutorial7CommandPost().Activate()),
        (StructureType.CommandPost, [5], guide => guide.tutorial24HeroEditPanel?.ShowTutorialBasePanel()),
        (StructureType.SatelliteUplink, [], _ => new Tutorial17SatelliteUplink().Activate()),
        (StructureType.MedicalBay, [], _ => new Tutorial18MedicalBay().Activate()),
        (StructureType.Factory, [], _ => new Tutorial15Factory().Activate()),
        (StructureType.GlobalNetwork, [1], _ => new Tutorial19GlobalNetwork().Activate()),
        (StructureType.GlobalNetwork, [3, 6], _ => new Tutorial9JoinAnAlliance().Activate()),
        (StructureType.Containment, [], _ => new Tutorial20HostileContainment().Activate()),
        (StructureType.Engineering, [1], _ => new Tutorial21Engineering().Activate()),
        (StructureType.Engineering, [7], TellOfOutposts),
        (StructureType.SecurityStation, [1], _ => new Tutorial22SecurityStation().Activate()),
        (StructureType.SecurityStation, [4, 7], _ => new Tutorial9JoinAnAlliance().Activate()),
        (StructureType.Airstrip, [], _ => new Tutorial12HangerBay().Activate()),
    ];

    private int heroOldLevel;

    /// <summary>From this level on the city stays in its region. A larger one has stayed already.</summary>
    public static void WarnOfRegionTransfer(Structure? headquarters)
    {
        if (headquarters?.Level == LastMovingLevel)
            new Tutorial29RegionTransferWarning().Activate();
        else if (headquarters?.Level > LastMovingLevel && TutorialController.ValidateTutorial(
            Player.GetCurrentPlayer(), Tutorial29RegionTransferWarning.tutorial29ServerString, FeatureTutorial.serverSteps))
            new CompleteTutorialTaskSLV(Tutorial29RegionTransferWarning.tutorial29ServerString, skipTutorialUi: false).Execute();
    }

    /// <summary>A player has come. Their hero may have risen since they were last here, and they do not know it yet.</summary>
    public void Begin(Player player) =>
        heroOldLevel = player.GetMissed(NotificationSource.HeroLevelup).FirstOrDefault() is { } first
            && new HeroLevelupProgressNotification(first).oldLevel is > 0 and var known
                ? (int)known
                : TutorialController.GetHeroLevel();

    public void OnStructureEvent(StructureEventArgs args)
    {
        Structure structure = args.Structure;
        bool isDone = args.EventType is StructureEventType.StructureConstructionCompleted or StructureEventType.StructureInstantCompleted;
        // Others hear of it later, and show first what has been finished.
        if (isDone && structure.IsStructureType(StructureType.Headquarters))
            MessageQueue.InvokeAction(() => WarnOfRegionTransfer(structure));
        if (args.EventType is not (StructureEventType.StructureConstructionStarted or StructureEventType.StructureInstantCompleted))
            return;
        int level = structure.Level + (isDone ? 0 : 1);
        foreach (var (_, _, meet) in milestones.Where(
            one => structure.IsStructureType(one.Type) && (one.Levels.Length == 0 || one.Levels.Contains(level))))
            meet(guide);
        if (level == 1 && structure.IsStructureType(StructureType.OilRig)
            && structure.City?.GetStructureListByBuildingType(StructureType.OilRig).Count == FirstOwnOilRig)
            guide.tutorial26MissionsPanel?.ShowTutorialBasePanel();
    }

    public void TellOfHeroLevel()
    {
        int level = TutorialController.GetHeroLevel();
        if (level >= Hero.HeroCaptureLevel && heroOldLevel < Hero.HeroCaptureLevel)
            guide.tutorial30HeroCapturePanel?.ShowTutorialBasePanel();
        if (level >= HeroExecuteTask.ExecuteLevel && heroOldLevel < HeroExecuteTask.ExecuteLevel)
            guide.tutorial31HeroExecutePanel?.ShowTutorialBasePanel();
        heroOldLevel = level;
    }

    /// <summary>Some things are said after so many visits.</summary>
    public void CountLogin()
    {
        int count = StoredSettings.AfterTutorialLogins.Value;
        if (count is 5 or 15)
            guide.tutorial22CharacterNamePanel?.ShowTutorialBasePanel();
        else if (count == 20 && Player.GetCurrentPlayer()?.HasAccountLinked() == false)
            guide.tutorial25LinkAccountPanel?.ShowTutorialBasePanel();
        if (count < LastCountedLogin)
            StoredSettings.AfterTutorialLogins.Value = count + 1;
    }

    /// <summary>Outposts stand on the ground of an alliance.</summary>
    private static void TellOfOutposts(TutorialController guide)
    {
        if (Player.GetCurrentPlayer()?.HasAlliance() == true)
            guide.tutorial27BuildOutpostPanel?.ShowTutorialBasePanel();
    }
}
