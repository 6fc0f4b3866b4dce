/*
 * Shows one condition for beginning work as a picture, a text and a mark, with a button while it
 * is unmet. The two public setters turn a cost or a requirement into those parts, and both end in
 * Show, which overwrites everything the panel displays. Show also keeps the action that leads to
 * the missing thing, so text and destination change together when the panel is filled again.
 */
namespace Solvane.Game.CityPanels;

/// <summary>
/// Something that must be there before work can begin: an item, a structure or a research. When it is missing, a button leads to it.
/// </summary>
public sealed class RequirementPanel : Component
{
    [Wired] private Image icon = null!;
    [Wired] private Label descriptionText = null!;
    [Wired] private UIRect metMark = null!;
    [Wired] private Button goToRequirementButton = null!;

    /// <summary>
    /// Belongs to whatever was shown last, and is null until something has been shown.
    /// </summary>
    private Action? goTo;

    /// <summary>
    /// A quantity of 1 shows the bare name, while 3 shows the name followed by "x3". Whether it is
    /// met depends on what can be afforded now, so call it again after stocks change.
    /// </summary>
    public void SetItemCost(Cost cost)
    {
        string name = cost.GetTranslatedName() ?? "";
        ShowItem(cost.TargetSubtype, cost.Quantity > 1 ? $"{name} x{cost.Quantity}" : name, SharedCostUtils.CanAffordCost(cost));
    }

    /// <param name="requirement">What must be there.</param>
    /// <param name="city">Where.</param>
    /// <param name="isSatisfied">Says it for those who ask for more than the requirement does.</param>
    public void SetRequirement(Requirement requirement, City city, bool? isSatisfied = null)
    {
        // A value given by the caller replaces the requirement's own check entirely, even when it
        // is false.
        bool isMet = isSatisfied ?? requirement.CheckRequirementMet(city.Owner, city);
        switch (requirement.subtype)
        {
            case "structure":
                StructureType type = StructureTypeConverter.Get(requirement.TargetSubtype);
                Show(
                    EnumUtils.GetBuildingSpriteName(type),
                    LanguageContext.GetText(
                        "complex_structure_requirement_description",
                        LanguageContextHelper.GetStructureNameFromMold(type), requirement.Level),
                    isMet,
                    () => CityUtils.GoToHighestLevelStructure(city, type));
                break;
            case "research":
                string research = LanguageContextHelper.GetResearchNameFromMold(requirement.TargetSubtype) ?? "";
                Show(
                    SpriteUtils.GetResearchSpriteName(EnumUtils.GetResearchType(requirement.TargetSubtype)),
                    requirement.Level > 0
                        ? LanguageContext.GetText("complex_structure_requirement_description", research, requirement.Level)
                        : research,
                    isMet,
                    () => CityUtils.GoToResearch(requirement.TargetSubtype));
                break;
            // Whatever is neither structure nor research is treated as an item. Here the quantity
            // stands in front, as in "3 x", and a quantity of 0 is left out.
            default:
                string quantity = requirement.Quantity > 0 ? $"{requirement.Quantity} x " : "";
                ShowItem(requirement.TargetSubtype, quantity + LanguageContextHelper.GetItemNameFromMold(requirement.TargetSubtype), isMet);
                break;
        }
    }

    private void ShowItem(string subtype, string text, bool isMet) =>
        Show(SpriteUtils.GetItemSpriteName(subtype), text, isMet, () => ItemsPanel.OpenAt(subtype));

    private void Show(string spriteName, string text, bool isMet, Action? leadThere)
    {
        goTo = leadThere;
        SpriteResourceUtils.SetBundleSprite(spriteName, icon);
        descriptionText.Text = text;
        descriptionText.Colour = isMet ? TextUtils.mainColor : TextUtils.problemColor;
        metMark.Object.SetActive(isMet);
        // Both must hold, so an unmet condition without a destination gets the problem colour but
        // no button.
        goToRequirementButton.Object.SetActive(!isMet && leadThere != null);
    }

    private void GoToRequirement() => goTo?.Invoke();
}
