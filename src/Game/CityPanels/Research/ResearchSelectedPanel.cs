/*
 * Describes the research chosen in a tree and lets the player begin its next level. SetSelected
 * takes subtype and state from the button, fills the texts and decides which buttons appear;
 * GenerateRequirementsText supplies the one requirement to name. The subtype is kept for both
 * click handlers, so SetSelected has to run before either of them.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>What the chosen research brings, and what it still needs.</summary>
public sealed class ResearchSelectedPanel : Component
{
    [Wired] private Image selectedResearchIcon = null!;
    [Wired] private Label selectedResearchName = null!;
    [Wired] private Label levelProgress = null!;
    [Wired] private Label selectedResearchDescription = null!;
    [Wired] private Label selectedResearchRequirement = null!;
    [Wired] public Button doResearchButton = null!;
    [Wired] private Button extendedInfoButton = null!;

    private string subtype = "";

    public void SetSelected(ResearchButton button)
    {
        subtype = button.Subtype;
        ResearchType type = EnumUtils.GetResearchType(subtype);
        int levels = SharedResearchUtils.NumberOfLevelsInSkill(subtype);
        SpriteResourceUtils.SetResearchIconSprite(type, selectedResearchIcon);
        selectedResearchName.Text = LanguageContextHelper.GetResearchNameFromMold(subtype) ?? "";
        selectedResearchDescription.Text = GameScene.GetResearchDescription(type) ?? "";
        levelProgress.Text = $"{ResearchUtils.GetLevel(subtype)}/{levels}";
        extendedInfoButton.Object.SetActive(ResearchLevelGrids.Exists(subtype));
        doResearchButton.Object.SetActive(button.State != ResearchState.MaxLearned);
        // At the highest level there is no next one, so the list and the text are empty and the
        // label is hidden.
        string requirement = GenerateRequirementsText(ResearchUtils.GetNextLevel(subtype)?.requirements ?? []);
        selectedResearchRequirement.Text = requirement;
        selectedResearchRequirement.Object.SetActive(requirement.Length > 0);
    }

    /// <summary>The first thing that is missing, researches before structures; empty when nothing is.</summary>
    private static string GenerateRequirementsText(IEnumerable<Requirement> requirements)
    {
        City? home = Player.GetCurrentHome();
        // Ordinal order puts "research" before "structure", and as OrderBy is stable, requirements
        // of one kind keep the order they came in. Only the first unmet one is told; the next
        // appears once that is met and the panel is filled again.
        Requirement? missing = requirements.OrderBy(one => one.subtype, StringComparer.Ordinal)
            .FirstOrDefault(one => !one.CheckRequirementMet(home?.Owner, home));
        // A research with a single level is named without a number; others, like structures, are
        // named with the level they need.
        return missing?.subtype switch
        {
            "research" when SharedResearchUtils.NumberOfLevelsInSkill(missing.TargetSubtype) == 1 =>
                GetText("research_researchsingle_level_restriction", LanguageContextHelper.GetResearchNameFromMold(missing.TargetSubtype)),
            "research" => GetText(
                "research_research_restriction", LanguageContextHelper.GetResearchNameFromMold(missing.TargetSubtype), missing.Level),
            "structure" => GetText(
                "research_structure_restriction", LanguageContextHelper.GetStructureNameFromMold(missing.TargetSubtype), missing.Level),
            _ => "",
        };
    }

    private void OnDoResearchClick()
    {
        // The confirm window is shown only when there is one and its SetResearch returns true for
        // this subtype.
        if (UIController.Window<BaseConfirmPanel>() is { } window && window.SetResearch(subtype))
            ActivityManager.Show(window, true);
    }

    private void OnResearchShowExtendedInfoClick() => ExtendedInfoPanel.Open(() => ResearchLevelGrids.Of(subtype));
}
