namespace Solvane.Game.Tutorials;

/// <content>What the player is told when the city or the hero has come so far.</content>
public sealed partial class TutorialController
{
    private const int LastMovingLevel = 7;
    private const int CaptureLevel = 20;
    private const int ExecuteLevel = 30;
    private const int SecondsOfFirstSession = 360;
    private const int SecondsUntilTooLate = 6000;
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
        (StructureType.Engineering, [7], guide => guide.TellOfOutposts()),
        (StructureType.SecurityStation, [1], _ => new Tutorial22SecurityStation().Activate()),
        (StructureType.SecurityStation, [4, 7], _ => new Tutorial9JoinAnAlliance().Activate()),
        (StructureType.Airstrip, [], _ => new Tutorial12HangerBay().Activate()),
    ];

    private int heroOldLevel;

    /// <summary>Of the player's hero, even if an enemy holds it; -1 without one.</summary>
    public static int GetHeroLevel() => HeroContext.Shown?.Level ?? -1;

    private void OnStructureEvent(StructureEventArgs args)
    {
        Structure structure = args.Structure;
        bool isDone = args.EventType is StructureEventType.StructureConstructionCompleted or StructureEventType.StructureInstantCompleted;
        if (isDone && structure.IsStructureType(StructureType.Headquarters))
            WarnOfRegionTransfer(structure);
        if (isDone && structure.IsStructureType(StructureType.ResearchLab)
            && (currentTutorial is Tutorial8ResearchLab || !IsTutorialInProgress()))
            UpdatePlayerTutorials(Player.GetCurrentPlayer());
        if (args.EventType is not (StructureEventType.StructureConstructionStarted or StructureEventType.StructureInstantCompleted))
            return;
        int level = structure.Level + (isDone ? 0 : 1);
        foreach (var (_, _, meet) in milestones.Where(
            one => structure.IsStructureType(one.Type) && (one.Levels.Length == 0 || one.Levels.Contains(level))))
            meet(this);
        if (level == 1 && structure.IsStructureType(StructureType.OilRig)
            && structure.City?.GetStructureListByBuildingType(StructureType.OilRig).Count == FirstOwnOilRig)
            tutorial26MissionsPanel?.ShowTutorialBasePanel();
    }

    /// <summary>Outposts stand on the ground of an alliance.</summary>
    private void TellOfOutposts()
    {
        if (Player.GetCurrentPlayer()?.HasAlliance() == true)
            tutorial27BuildOutpostPanel?.ShowTutorialBasePanel();
    }

    /// <summary>From this level on the city stays in its region. A larger one has stayed already.</summary>
    private static void WarnOfRegionTransfer(Structure? headquarters)
    {
        if (headquarters?.Level == LastMovingLevel)
            new Tutorial29RegionTransferWarning().Activate();
        else if (headquarters?.Level > LastMovingLevel && ValidateTutorial(
            Player.GetCurrentPlayer(), Tutorial29RegionTransferWarning.tutorial29ServerString, FeatureTutorial.serverSteps))
            new CompleteTutorialTaskSLV(Tutorial29RegionTransferWarning.tutorial29ServerString, skipTutorialUi: false).Execute();
    }

    private void OnHeroEvent(HeroEventArgs args)
    {
        if (args.EventType == HeroEventType.LevelUp)
            TellOfHeroLevel();
    }

    /// <summary>The level that the player knows of: their hero may have risen since they were last here.</summary>
    private static int GetKnownHeroLevel(Player player) => player.GetMissed(NotificationSource.HeroLevelup).FirstOrDefault() is { } first
        && new HeroLevelupProgressNotification(first).oldLevel is > 0 and var known
            ? (int)known
            : GetHeroLevel();

    private void TellOfHeroLevel()
    {
        int level = GetHeroLevel();
        if (level >= CaptureLevel && heroOldLevel < CaptureLevel)
            tutorial30HeroCapturePanel?.ShowTutorialBasePanel();
        if (level >= ExecuteLevel && heroOldLevel < ExecuteLevel)
            tutorial31HeroExecutePanel?.ShowTutorialBasePanel();
        heroOldLevel = level;
    }

    /// <summary>Tells players who have looked around in the city for a while of the world, once nothing else is going on.</summary>
    private void TellOfWorld()
    {
        if (ActivityManager.HasActivity() || ActivityQueue.HasActivities() || IsTutorialInProgress())
            return;
        Cancel(nameof(TellOfWorld));
        new Tutorial10WorldMap().Activate();
    }

    /// <summary>Some things are said after so many visits.</summary>
    private void CountLogin()
    {
        int count = StoredSettings.AfterTutorialLogins.Value;
        if (count is 5 or 15)
            tutorial22CharacterNamePanel?.ShowTutorialBasePanel();
        else if (count == 20 && Player.GetCurrentPlayer()?.HasAccountLinked() == false)
            tutorial25LinkAccountPanel?.ShowTutorialBasePanel();
        if (count < LastCountedLogin)
            StoredSettings.AfterTutorialLogins.Value = count + 1;
    }
}
