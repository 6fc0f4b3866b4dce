/*
 * Fills one entry of the build list and turns clicks on it into calls to the list. Init ties the
 * entry to its list and structure type, then Refresh derives the count, the costs and the text of
 * the reason from the city. Whether the entry is greyed out is not decided here: the caller does
 * that through DisableOverlay, which also swaps the costs for the reason. So the reason is worked
 * out on each Refresh, whether or not it can be seen.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>
/// A structure in the build list: its picture, how many the city has of it, what it costs, and why it cannot be built yet.
/// </summary>
public sealed class StructurePanel : Component
{
    [Wired] private Label structureName = null!;
    [Wired] private Image structureImage = null!;
    [Wired] private Image wantedMark = null!;
    [Wired] private Label structureDescription = null!;
    [Wired] private Label disabledText = null!;
    [Wired] private Image disabledOverlay = null!;
    [Wired] private Label currentStatusText = null!;
    [Wired] private UIRect costs = null!;
    [Wired] private CostChip costTemplate = null!;

    private readonly RowList<CostChip, Cost> costRows = new();
    /// <summary>
    /// Null until Init has run, so a click needs Init first.
    /// </summary>
    private BuildStructurePanel list = null!;

    public StructureType StructureType { get; private set; }

    /// <summary>Something other than the costs is missing.</summary>
    public bool IsDisabled { get; private set; }

    private string Subtype => StructureTypeConverter.Get(StructureType);

    /// <returns>Which headquarters allows the first one; null when this one does.</returns>
    public static string? FindMissingAllowance(StructureType type)
    {
        string subtype = StructureTypeConverter.Get(type);
        // Null also comes back when the allowance is 0 and no positive next level is given, so
        // null alone does not prove that one may be built.
        return SharedStructureUtils.GetAllowance(subtype) == 0 && SharedStructureUtils.GetNextAllowanceLevel(subtype) is > 0 and var level
            ? RequiresLevel(level, StructureType.Headquarters)
            : null;
    }

    /// <param name="owner">The list.</param>
    /// <param name="city">Where it would stand.</param>
    /// <param name="type">What can be built.</param>
    /// <param name="isWanted">Whether the player was led here for it.</param>
    public void Init(BuildStructurePanel owner, City city, StructureType type, bool isWanted)
    {
        (list, StructureType) = (owner, type);
        wantedMark.Object.SetActive(isWanted);
        structureName.Text = LanguageContextHelper.GetStructureNameFromMold(type) ?? "";
        structureDescription.Text = GameScene.GetStructureDescription(type) ?? "";
        structureImage.Sprite = StructurePictures.Find(Subtype, 1)
            ?? SpriteResourceUtils.GetBundleSprite(EnumUtils.GetBuildingSpriteName(type));
        // Comes after StructureType is set, since each lookup in Refresh goes through Subtype,
        // which is derived from it.
        Refresh(city);
    }

    public void Refresh(City city)
    {
        // A type without an entry in the city's allowances counts as 0 and shows as 0/0.
        int allowed = city.structureAllowances.Find(allowance => allowance.TargetSubtype == Subtype)?.Quantity ?? 0;
        // The count is capped at the allowance: three standing with two allowed reads 2/2, not
        // 3/2.
        currentStatusText.Text = $"{Math.Min(city.GetStructureCount(Subtype), allowed)}/{allowed}";
        StructureLevel? first = SharedUpgradeUtils.GetStructureLevel(Subtype, 1);
        // Costs of zero get no chip, and a type without data for level 1 gets an empty list.
        costRows.Fill(costs, costTemplate, first?.costs.Where(cost => cost.Quantity > 0) ?? [], (chip, cost) => chip.SetCost(cost));
        disabledText.Text = FindReason(city, first);
        disabledText.Colour = IsComplete(city) ? TextUtils.inactiveColor : TextUtils.secondary2Color;
    }

    /// <summary>Greys the entry out and tells why.</summary>
    public void DisableOverlay(bool activate)
    {
        IsDisabled = activate;
        disabledOverlay.Object.SetActive(activate);
        disabledText.Object.SetActive(activate);
        costs.Object.SetActive(!activate);
        structureName.Colour = currentStatusText.Colour = activate ? TextUtils.inactiveColor : TextUtils.mainColor;
    }

    /// <summary>There is nothing more that the player could do for another one.</summary>
    private bool IsComplete(City city) =>
        city.GetStructureCount(Subtype) >= SharedStructureUtils.GetAllowance(Subtype)
        && SharedStructureUtils.GetNextAllowanceLevel(Subtype) == -1;

    private string FindReason(City city, StructureLevel? first)
    {
        int allowed = SharedStructureUtils.GetAllowance(Subtype);
        if (city.GetStructureCount(Subtype) >= allowed)
        {
            // Order matters here, as the second and third cases differ only in the guard. With 2
            // of 2 built and more allowed at level 5, the text says more come at 5; with 0 of 0,
            // it says that headquarters level 5 is required. Any other value, such as 0, ends in
            // the general text.
            return SharedStructureUtils.GetNextAllowanceLevel(Subtype) switch
            {
                -1 => GetText("structure_panel_maximum_already_built"),
                > 0 and var level when allowed > 0 => GetText(
                    "structure_more_at_level", LanguageContextHelper.GetStructureNameFromMold(StructureType.Headquarters), level),
                > 0 and var level => RequiresLevel(level, StructureType.Headquarters),
                _ => GetText("structure_panel_requirements_not_met"),
            };
        }

        // The first unmet structure requirement gives the reason and later ones are not mentioned.
        // Requirements of other kinds are passed over and end in the general text below.
        foreach (Requirement one in first?.requirements.Where(requirement => requirement.subtype == "structure") ?? [])
        {
            StructureType type = StructureTypeConverter.Get(one.TargetSubtype);
            if (city.GetHighestLevelStructureByBuildingType(type) is not { } best)
                return GetText("structure_panel_requires") + LanguageContextHelper.GetStructureNameFromMold(type);
            // The highest one of that type decides: if level 3 is needed, structures of levels 1
            // and 2 fail, while a single one of level 3 is enough.
            if (best.Level < one.Level)
                return RequiresLevel(one.Level, type);
        }

        return GetText("structure_panel_requirements_not_met");
    }

    private static string RequiresLevel(int level, StructureType type) =>
        GetText("structure_restriction", LanguageContextHelper.GetStructureNameFromMold(type), level);

    private void OnSelect() => list.TriggerButtonClick(StructureType);

    /// <summary>Turns the card over and back.</summary>
    private void OnInformationClick()
    {
        // Read before either object is switched, so that picture and description always end up
        // opposite to each other.
        bool isDescribed = structureDescription.Object.ActiveSelf;
        structureDescription.Object.SetActive(!isDescribed);
        structureImage.Object.SetActive(isDescribed);
    }
}
