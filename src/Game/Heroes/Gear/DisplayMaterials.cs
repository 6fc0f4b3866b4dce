namespace Solvane.Game.Heroes;

/// <summary>A list of what gear is made of. Allies can be asked for each.</summary>
public sealed class DisplayMaterials : Component
{
    private const string Materials = "category_craftingcomponents";

    [Wired] private ScrollView listView = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollElementInventory craftingComponentPanel = null!;
    [Wired] private UIRect noMaterialsNote = null!;

    private readonly RowList<ScrollElementInventory, Item> scrollElements = new();

    /// <summary>Every material of the game, from the common to the finest.</summary>
    public void AllMaterialsBuildList() => Fill((MoldManager.Get()?.GetMolds<ItemMold>() ?? [])
        .Where(item => item.category?.subtype == Materials).OrderBy(item => item.rarity).Select(item => (Item)item));

    /// <summary>What the player has, the finest first.</summary>
    public void MyMaterialsBuildList() =>
        Fill((Player.GetCurrentPlayer()?.Inventory.GetAllItemsByCategory(Materials) ?? []).OrderByDescending(item => item.Rarity));

    private void Fill(IEnumerable<Item> materials)
    {
        scrollElements.EmptyNote = noMaterialsNote.Object;
        scrollElements.Fill(scrollView, craftingComponentPanel, materials, (row, item) => row.Init(item, isNew: false));
        listView.ResetVertical(1);
    }
}
