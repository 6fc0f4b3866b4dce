namespace Solvane.Game.Store;

/// <summary>The contents of a pack.</summary>
public sealed class BundleViewPanel : WindowPanel
{
    [Wired] private Label productName = null!;
    [Wired] private UIRect scrollview = null!;
    [Wired] private ScrollView listView = null!;
    [Wired] private BundleContentsComponent lineTemplate = null!;

    private readonly RowList<BundleContentsComponent, RewardLine> scrollElements = new();
    private Purchase? purchase;
    private Sale? sale;

    public BundleViewPanel() => this.WhenAlliesChange(ListContents);

    public void PopulatePanel(Purchase newPurchase, Sale? newSale)
    {
        (purchase, sale) = (newPurchase, newSale);
        ListContents();
    }

    protected override void HandleEnabled() => listView.ResetVertical(1);

    /// <summary>Lists what is in the pack; nothing before there is one.</summary>
    internal static void Fill(
        Purchase? purchase, Sale? sale, Label name, UIRect list,
        BundleContentsComponent template, RowList<BundleContentsComponent, RewardLine> rows)
    {
        if (purchase == null)
            return;
        name.Text = LanguageContext.GetServerLanguageEntry(purchase.Name) ?? "";
        rows.Fill(list, template, PackContents.GetAll(purchase, sale), (row, line) =>
            row.Init(line.Name, line.Quantity > 0 ? "x " + SharedCostUtils.LargeValueFormat(line.Quantity) : "", line.SpriteName));
    }

    private void ListContents() => Fill(purchase, sale, productName, scrollview, lineTemplate, scrollElements);
}
