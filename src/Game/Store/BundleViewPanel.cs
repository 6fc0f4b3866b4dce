namespace Solvane.Game.Store;

/// <summary>The contents of a pack.</summary>
public sealed class BundleViewPanel : WindowPanel
{
    [Wired] private Label productName = null!;
    [Wired] private UIRect scrollview = null!;
    [Wired] private ScrollView listView = null!;
    [Wired] private BundleContentsComponent lineTemplate = null!;

    private readonly RowList<BundleContentsComponent, RewardLine> scrollElements = new();

    public void PopulatePanel(Purchase purchase, Sale? sale) => Fill(purchase, sale, productName, scrollview, lineTemplate, scrollElements);

    protected override void HandleEnabled() => listView.ResetVertical(1);

    internal static void Fill(
        Purchase purchase, Sale? sale, Label name, UIRect list,
        BundleContentsComponent template, RowList<BundleContentsComponent, RewardLine> rows)
    {
        name.Text = LanguageContext.GetServerLanguageEntry(purchase.Name) ?? "";
        rows.Fill(list, template, PackContents.GetAll(purchase, sale), (row, line) =>
            row.Init(line.Name, line.Quantity > 0 ? "x " + SharedCostUtils.LargeValueFormat(line.Quantity) : "", line.SpriteName));
    }
}
