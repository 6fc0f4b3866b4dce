namespace Solvane.Game.CityPanels;

/// <summary>How a research stands to the player.</summary>
public enum ResearchState
{
    /// <summary>Its next level can be paid.</summary>
    Available,

    /// <summary>Its next level has to wait for money or for something else.</summary>
    Unavailable,

    /// <summary>Unknown, and something has to come before it.</summary>
    Locked,
    MaxLearned,
    Learning,
}

/// <summary>What the windows of the laboratory ask about researches.</summary>
public static class ResearchUtils
{
    /// <summary>What is being researched; the first one when there are several.</summary>
    public static Research? GetCurrentResearch() => Player.GetCurrentPlayer()?.research.Find(research => research.IsUpgrading());

    public static string GetName(ResearchCategoryType category) => LanguageContext.GetServerLanguageEntry(
        LanguageUtils.DocumentNameKey("research_category", EnumUtils.GetResearchCategorySubtype(category))) ?? "";

    public static IReadOnlyList<ResearchMold> GetResearches(ResearchCategoryType category)
    {
        string subtype = EnumUtils.GetResearchCategorySubtype(category);
        return [.. (MoldManager.Get()?.GetMolds<ResearchMold>() ?? []).Where(research => research.category?.subtype == subtype)];
    }

    public static TreeLayout LayOut(IReadOnlyList<ResearchMold> researches) => new(
        [.. researches.Select(one => (one.subtype, (one.GetLevelAt(1)?.requirements ?? []).Where(needed => needed.subtype == "research")
            .Select(needed => needed.target_subtype)))]);

    /// <summary>0 for what the player does not know.</summary>
    public static int GetLevel(string subtype) => Player.GetCurrentPlayer()?.research.Get(subtype)?.Level ?? 0;

    /// <summary>Null when nothing is left to learn.</summary>
    public static ResearchLevel? GetNextLevel(string subtype) => SharedUpgradeUtils.GetResearchLevel(subtype, GetLevel(subtype) + 1);

    /// <summary>Whether nothing at all is left to learn.</summary>
    public static bool IsComplete() =>
        (MoldManager.Get()?.GetMolds<ResearchMold>() ?? []).TrueForAll(one => GetLevel(one.subtype) >= one.GetMaxLevel());

    /// <summary>Whether a researcher is free does not matter.</summary>
    public static ResearchState GetState(
        string subtype) => SharedResearchUtils.ValidateUpgradeNoInstantNoCostNoResearchInProgress(subtype) switch
    {
        ResearchValidationResult.AlreadyUpgrading => ResearchState.Learning,
        ResearchValidationResult.UpgradeLevelReached => ResearchState.MaxLearned,
        ResearchValidationResult.Success
            when SharedUpgradeUtils.ValidateCosts(Player.GetCurrentPlayer(), GetNextLevel(subtype), fireEvents: false) =>
            ResearchState.Available,
        ResearchValidationResult.RequirementsNotMet when GetLevel(subtype) == 0 => ResearchState.Locked,
        _ => ResearchState.Unavailable,
    };
}
