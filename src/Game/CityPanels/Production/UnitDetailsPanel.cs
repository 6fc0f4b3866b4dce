/*
 * Makes a unit of one from the given subtype and reads the window's texts, picture and stat rows
 * from it, so the numbers are those of a single troop.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>Tells of troops that the player has met: what they are and what one of them can do.</summary>
public sealed class UnitDetailsPanel : WindowPanel
{
    /// <summary>
    /// Speed and load, which the star graph also draws for troops, get no row here.
    /// </summary>
    private static readonly UnitStatType[] stats = [UnitStatType.Attack, UnitStatType.Defense, UnitStatType.Health, UnitStatType.Power];

    [Wired] private Label itemName = null!;
    [Wired] private Label itemDescription = null!;
    [Wired] private Label itemTier = null!;
    [Wired] private Image itemIcon = null!;
    [Wired] private UnitStatRow statTemplate = null!;
    [Wired] private UIRect statsPanel = null!;

    private readonly RowList<UnitStatRow, UnitStatType> statRows = new();

    public void Init(string subtype)
    {
        // If no unit can be made from the subtype, the window keeps whatever it showed before.
        if (Unit.Create(subtype, ownerUid: 0, quantity: 1) is not { } unit)
            return;
        itemName.Text = GetServerLanguageEntry(unit.Name) ?? "";
        itemDescription.Text = GameScene.GetUnitDescription(EnumUtils.GetUnitSpecificType(subtype)) ?? "";
        // A tier of 0 leaves the label empty.
        itemTier.Text = unit.Tier > 0 ? $"{GetText("tier_text")} {SharedFormatUtils.GetRomanNumerals(unit.Tier)}" : "";
        SpriteResourceUtils.SetTroopPicture(subtype, itemIcon);
        statRows.Fill(statsPanel, statTemplate, stats, (row, stat) => row.Init(unit, stat));
    }
}
