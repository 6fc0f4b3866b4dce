namespace Solvane.ClientCore.Data;

public partial class Inventory
{
    private readonly List<Item> items = [];

    public void AddItems(ItemMold[]? molds) => GameData.CopyArrayToList(molds, items);
}
