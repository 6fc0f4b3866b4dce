namespace Solvane.Game.CityPanels;

/// <summary>What the player owns of each resource, how much there is room for, and where the income comes from.</summary>
public sealed class FacilityOverviewResourcesPanel : WindowPanel
{
    private static readonly CurrencyType[] currencies =
        [CurrencyType.Alloy, CurrencyType.Food, CurrencyType.Oil, CurrencyType.Tech, CurrencyType.Neutronium];

    [Wired] private UIRect scrollviewTransform = null!;
    [Wired] private ComponentPanelFacilityOverviewResource scrollingElement = null!;

    private readonly RowList<ComponentPanelFacilityOverviewResource, CurrencyType> rows = new();

    public FacilityOverviewResourcesPanel()
    {
        this.WhenBonusesChange(Refresh);
        this.WhenPowerChanges(Refresh);
        this.WhenMoneyChanges(Refresh);
    }

    public void Init() => rows.Fill(scrollviewTransform, scrollingElement, currencies, (row, currency) => row.Init(currency));

    /// <summary>What is unfolded stays so.</summary>
    private void Refresh()
    {
        foreach (var (row, currency) in rows.Rows.Zip(rows.Items))
            row.Init(currency);
    }
}
