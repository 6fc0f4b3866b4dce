namespace Solvane.Game.Heroes;

/// <summary>A list of what gear is made of. Allies can be asked for each.</summary>
public sealed class DisplayMaterials : Component
{
    private const string Materials = SharedItemDefines.GearMaterials;

    [Wired] private ScrollView listView = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollElementInventory craftingComponentPanel = null!;
    [Wired] private UIRect noMaterialsNote = null!;

    private readonly RowList<ScrollElementInventory, Item> scrollElements = new();
    private bool listsAll;

    /// <summary>Every material of the game, from the common to the finest.</summary>
    public void AllMaterialsBuildList() => Fill(isAll: true, (MoldManager.Get()?.GetMolds<ItemMold>() ?? [])
        .Where(item => item.category?.subtype == Materials).OrderBy(item => item.rarity).Select(item => (Item)item));

    /// <summary>What the player has, the finest first.</summary>
    public void MyMaterialsBuildList() =>
        Fill(isAll: false,
            (Player.GetCurrentPlayer()?.Inventory.GetAllItemsByCategory(Materials) ?? []).OrderByDescending(item => item.Rarity));

    protected override void HandleEnabled() => listView.ResetVertical(1);

    private void Fill(bool isAll, IEnumerable<Item> materials)
    {
        scrollElements.EmptyNote = noMaterialsNote.Object;
        scrollElements.Fill(scrollView, craftingComponentPanel, materials, (row, item) => row.Init(item, isNew: false));
        // Materials that come or go leave the player where they are.
        if (isAll != listsAll)
            listView.ResetVertical(1);
        listsAll = isAll;
    }
}
