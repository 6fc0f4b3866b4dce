/*
 * Lists the items of one store category that are sold for alliance credits, with the player's
 * balance above them. Whoever shows the panel calls Init with the category, which sets the header
 * and fills the rows; the balance is written separately, on enabling and whenever money changes.
 */
namespace Solvane.Game.Alliances;

/// <summary>What a shelf of the alliance's store has, for the credits that the alliance thanks its helpers with.</summary>
public sealed class AllianceStorePanel : WindowPanel
{
    [Wired] private ScrollElementShopExpanded scrollElement = null!;
    [Wired] private ScrollView listView = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private SceneObject nothingNote = null!;
    [Wired] private Label panelHeader = null!;
    [Wired] private Label allianceCurrency = null!;

    private readonly RowList<ScrollElementShopExpanded, Item> scrollElements = new();

    public AllianceStorePanel()
    {
        this.WhenMoneyChanges(UpdateValues);
        this.CloseWithoutAlliance();
    }

    public override bool BlockInput => true;

    public void Init(MainShopCategoryType mainShopType)
    {
        panelHeader.Text = LanguageContext.GetText(EnumUtils.GetMainShopCategoryName(mainShopType)!);
        // Set before Fill, so that the note is known when the row list turns out empty.
        scrollElements.EmptyNote = nothingNote;
        scrollElements.Fill(scrollView, scrollElement, FindItems(mainShopType), (row, item) => row.Init(item, CurrencyType.Alliance));
        // Back to the top, so that a shelf opened after a scrolled one begins with its first item.
        listView.VerticalNormalizedPosition = 1;
    }

    protected override void HandleEnabled() => UpdateValues();

    /// <summary>Everything on the shelf that credits can buy, once.</summary>
    private static IEnumerable<Item> FindItems(MainShopCategoryType mainShopType) =>
        SharedPlayerUtils.GetInstanceManager()?.Shop.GetItemsByCurrency(
            CurrencyType.Alliance, EnumUtils.GetMainShopCategoryContents(mainShopType) ?? []).Distinct() ?? [];

    /// <summary>
    /// No player counts as 0, and a negative quantity is raised to 0: -5 is shown as 0, 1200 as
    /// 1200 in the large-value format.
    /// </summary>
    private void UpdateValues() => allianceCurrency.Text = SharedCostUtils.LargeValueFormat(
        Math.Max(0, Player.GetCurrentPlayer()?.CurrencySet.Quantity(CurrencyTypeConverter.Get(CurrencyType.Alliance)!) ?? 0));

    private void OnHelpButtonClick() => UIController.Show<AllianceCurrencyHelpPanel>(type: PanelType.Popup);
}
