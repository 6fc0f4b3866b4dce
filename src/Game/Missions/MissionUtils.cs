namespace Solvane.Game.Missions;

/// <summary>What the buttons of an objective do: lead to where it can be met, or bring the work for it to an end.</summary>
public static partial class MissionUtils
{
    private const string VisitWorldMap = "objective_key_visit_world_map";
    private const string JoinAlliance = "objective_key_alliance_join";

    /// <summary>What a player can do for an objective.</summary>
    public enum ShowMeButtonType
    {
        ShowMe = 0,
        SpeedUp = 1,
        FreeComplete = 2,
        Disabled = 3,
    }

    /// <summary>Null while the documents are not there.</summary>
    public static ObjectiveCache? Objectives =>
        SharedPlayerUtils.GetInstanceManager()?.ObjectiveCache is ObjectiveCache cache && cache.IsInitialised() ? cache : null;

    public static bool CanShowHelpButton(Objective objective, int level) => GetCategory(objective) switch
    {
        ObjectiveCategoryType.Hero => Player.GetCurrentHero() != null,
        ObjectiveCategoryType.Key => objective.subtype switch
        {
            VisitWorldMap or JoinAlliance => true,
            _ => GetMultipleStructureRequirement(objective, level) != null,
        },
        ObjectiveCategoryType.Troops => CanShowTroopsHelpButton(objective, level),
        _ => true,
    };

    /// <summary>False while the structure is missing that trains what the objective asks for.</summary>
    public static bool CanShowTroopsHelpButton(Objective objective, int level) =>
        GetUnmet(objective, level).Select(one => GetUnit(one.TargetSubtype)).All(unit => unit == null || GetProducer(unit) != null);

    /// <summary>The first structure that the level asks for; null when it asks for none.</summary>
    public static Requirement? GetMultipleStructureRequirement(Objective objective, int level) =>
        objective.GetLevelAt(level)?.requirements.Get("structure");

    /// <summary>Takes the player to where the objective can be met.</summary>
    public static void MissionHelpOnClick(Objective objective, int level)
    {
        switch (GetCategory(objective))
        {
            case ObjectiveCategoryType.Structure:
                GoToStructure(objective, level);
                break;
            case ObjectiveCategoryType.Research:
                GoToResearch(objective, level);
                break;
            case ObjectiveCategoryType.Troops or ObjectiveCategoryType.Defences:
                GoToTroops(objective, level);
                break;
            case ObjectiveCategoryType.Hero:
                UIController.Show<HeroPanel>(animate: false);
                break;
            case ObjectiveCategoryType.Key:
                GoToKey(objective, level);
                break;
        }
    }

    /// <param name="category">Of the objective.</param>
    /// <param name="level">The one that is asked for.</param>
    /// <param name="requirements">The first one counts.</param>
    public static ShowMeButtonType GetShowMeButtonState(
        ObjectiveCategoryType category, int level, IReadOnlyList<Requirement> requirements) =>
        requirements is not [{ TargetSubtype: { } target }, ..] ? ShowMeButtonType.ShowMe : category switch
        {
            ObjectiveCategoryType.Troops or ObjectiveCategoryType.Defences => GetUnitShowMeButtonState(target),
            _ => GetState(FindWork(category, level, requirements)),
        };

    /// <summary>The structure or research that is being raised to the level that is asked for; null when nothing is.</summary>
    public static IBoost? FindWork(ObjectiveCategoryType category, int level, IReadOnlyList<Requirement> requirements)
    {
        if (requirements is not [{ TargetSubtype: { } target }, ..])
            return null;
        return category switch
        {
            ObjectiveCategoryType.Research when ResearchUtils.GetCurrentResearch() is { } research =>
                research.subtype == target && research.Level + 1 == level ? research : null,
            // Other builders may be busy elsewhere.
            ObjectiveCategoryType.Structure =>
                Player.GetCurrentHome()?.structures.Find(one => one.subtype == target && one.Level + 1 == level && one.IsUpgrading()),
            _ => null,
        };
    }

    /// <summary>Ends the work for an objective at once; false when it is not to be had for nothing.</summary>
    /// <param name="owner">Where the player has asked for it.</param>
    /// <param name="category">Of the objective.</param>
    /// <param name="targetSubtype">The structure or research.</param>
    public static bool MissionFreeCompleteOnClick(Component owner, ObjectiveCategoryType category, string targetSubtype)
    {
        IBoost? work = category switch
        {
            ObjectiveCategoryType.Structure =>
                Player.GetCurrentHome()?.structures.Find(one => one.subtype == targetSubtype && SlotActions.CanFinishNow(one)),
            ObjectiveCategoryType.Research
                when ResearchUtils.GetCurrentResearch() is { } research && research.subtype == targetSubtype => research,
            _ => null,
        };
        if (work == null)
            LogUtils.LogError($"Nothing to complete [category={category}, targetSubtype={targetSubtype}]");
        // The work may have ended by itself in this very moment.
        return work?.GetTimer()?.GetTimeRemaining() > 0 && owner.Try(new InstantFinishTask(work), explain: () => SpeedUpPanel.Open(work));
    }

    private static ObjectiveCategoryType GetCategory(Objective objective) =>
        ObjectiveCategoryTypeConverter.Get(objective.Category?.subtype);

    private static IEnumerable<Requirement> GetUnmet(Objective objective, int level) =>
        objective.GetLevelAt(level)?.requirements
            .Where(requirement => !requirement.CheckRequirementMet(Player.GetCurrentPlayer(), Player.GetCurrentHome())) ?? [];

    private static void GoToStructure(Objective objective, int level)
    {
        if (GetUnmet(objective, level)
            .FirstOrDefault(one => MoldManager.Get()?.FindMold<StructureMold>(one.TargetSubtype) != null) is { } needed
            && Player.GetCurrentHome() is { } home)
            CityUtils.GoToHighestLevelStructure(home, StructureTypeConverter.Get(needed.TargetSubtype));
    }

    private static void GoToResearch(Objective objective, int level)
    {
        if (GetUnmet(objective, level)
            .FirstOrDefault(one => MoldManager.Get()?.FindMold<ResearchMold>(one.TargetSubtype) != null) is not { } needed)
            return;
        if (Player.GetCurrentHome() is { } home
            && home.GetHighestLevelStructureByBuildingType(StructureTypeConverter.Get(StructureType.ResearchLab)!) == null)
            CityUtils.GoToHighestLevelStructure(home, StructureType.ResearchLab);
        else if (ResearchUtils.GetCurrentResearch() is { } current && current.subtype == needed.TargetSubtype)
            SpeedUpPanel.Open(current);
        else
            UIController.Window<ResearchPanel>()?.GoTo(needed.TargetSubtype);
    }

    /// <summary>To the troops that are asked for, or to where troops are made when any will do.</summary>
    private static void GoToTroops(Objective objective, int level)
    {
        if (Player.GetCurrentHome() is not { } home)
            return;
        if (GetUnmet(objective, level).Select(one => GetUnit(one.TargetSubtype)).FirstOrDefault(unit => unit != null) is not { } unit)
        {
            if (GetCategory(objective) == ObjectiveCategoryType.Defences)
                ToStructure(SlotButtonType.Defenses, StructureType.Wall);
            else
                ToStructure(SlotButtonType.Train, StructureType.Barracks);
            return;
        }

        if (GetQueue(home, unit) is { } queue)
        {
            SpeedUpPanel.Open(queue);
        }
        else if (GetProducer(unit) is { } producer && UIController.Window<TroopBuildingPanel>() is { } window)
        {
            window.PopulatePanel(producer, unit.Clone()!);
            ActivityManager.Show(window, false);
        }
        else
        {
            LogUtils.LogWarning("Unit objective shouldn't be available before the building objective is complete!");
        }
    }

    private static void GoToKey(Objective objective, int level)
    {
        switch (objective.subtype)
        {
            case VisitWorldMap:
                ActivityManager.Close(false);
                if (HudStateManager.HasVisitedRealm())
                    HudStateManager.Get()?.ShowWorld();
                else
                    UIController.GetUIController()?.Explain(ExplainedFeature.WorldMap);
                break;
            case JoinAlliance:
                AllianceRecommendedPanel.OnAllianceButtonClick();
                break;
            default:
                if (GetMultipleStructureRequirement(objective, level) is { } needed && Player.GetCurrentHome() is { } home)
                    CityUtils.InCity(() => CityUtils.SelectEmptySlot(home, StructureTypeConverter.Get(needed.TargetSubtype)));
                break;
        }
    }

    private static ShowMeButtonType GetUnitShowMeButtonState(string counterSubtype)
    {
        if (GetUnit(counterSubtype) is not { } unit)
            return ShowMeButtonType.Disabled;
        return Player.GetCurrentHome() is { } home && GetQueue(home, unit) != null ? ShowMeButtonType.SpeedUp : ShowMeButtonType.ShowMe;
    }

    private static ShowMeButtonType GetState(IBoost? work) =>
        work == null ? ShowMeButtonType.ShowMe
        : Player.GetCurrentPlayer()?.CheckInstantFinish(work.GetTimer()?.GetTimeRemaining() ?? 0) == true ? ShowMeButtonType.FreeComplete
        : ShowMeButtonType.SpeedUp;

    /// <summary>Where the troops are being trained; healing does not count.</summary>
    private static ProductionQueue? GetQueue(City home, Unit unit) =>
        home.productionQueues.Find(queue => !queue.IsHospital() && queue.ContainsUnit(unit.subtype));

    private static Structure? GetProducer(Unit unit) =>
        UnitCache.GetStructureSubtypeFromUnitSubtype(unit.subtype) is { } producer
            ? Player.GetCurrentHome()?.GetHighestLevelStructureByBuildingType(producer)
            : null;

    /// <summary>The troops whose training a counter counts; null for any other counter.</summary>
    private static Unit? GetUnit(string? counterSubtype)
    {
        SharedObjectiveUtils.GetUnitTierFromCounter(counterSubtype ?? "", out int tier, out string? unitType);
        return unitType == null || tier < 0 ? null : SharedPlayerUtils.GetInstanceManager()?.UnitCache.GetUnitByUnitType(unitType, tier);
    }
}
