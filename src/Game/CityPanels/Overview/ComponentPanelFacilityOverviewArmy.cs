/*
 * Writes one ArmyCount into a row of the army list. Init fills the icon, name and tier, then
 * passes the three counts to Show, which chooses text and colour for each.
 */
namespace Solvane.Game.CityPanels;

/// <summary>A kind of troops, counted.</summary>
public sealed class ComponentPanelFacilityOverviewArmy : Component
{
    private const string Nowhere = "-";

    [Wired] private Image unitIcon = null!;
    [Wired] private Label unitName = null!;
    [Wired] private Label tierValue = null!;
    [Wired] private Label stationedValue = null!;
    [Wired] private Label deployedValue = null!;
    [Wired] private Label bunkerValue = null!;

    public void Init(ArmyCount count)
    {
        SpriteResourceUtils.SetTroopSprite(count.Unit.subtype, unitIcon);
        unitName.Text = LanguageContext.GetServerLanguageEntry(count.Unit.Name) ?? "";
        tierValue.Text = count.Unit.Tier > 0 ? SharedFormatUtils.GetRomanNumerals(count.Unit.Tier) : "";
        // True for a defense with none deployed: both the deployed and the bunker column then get
        // a dash. A defense with 5 deployed shows numbers in both.
        bool staysHome = count is { IsDefense: true, Deployed: 0 };
        Show(stationedValue, count.Stationed);
        Show(deployedValue, count.Deployed, staysHome);
        Show(bunkerValue, count.Bunkered, staysHome);
    }

    private static void Show(Label label, long troops, bool isNeverThere = false)
    {
        label.Text = isNeverThere ? Nowhere : SharedCostUtils.LargeValueFormat(troops);
        // Colour follows the count and not the text, so a plain zero is greyed as well.
        label.Colour = troops > 0 ? TextUtils.highlightedColor : TextUtils.inactiveColor;
    }
}
