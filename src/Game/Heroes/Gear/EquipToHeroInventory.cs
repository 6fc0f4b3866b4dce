namespace Solvane.Game.Heroes;

/// <summary>The gear to choose from, as buttons with pictures.</summary>
public sealed class EquipToHeroInventory : Component
{
    [Wired] private ListKeeper listKeeperInventory = null!;
    [Wired] private EquipButtonSetUp equipButtonTemplate = null!;

    public void Init(IReadOnlyList<Item> pieces)
    {
        listKeeperInventory.ClearList();
        foreach ((int index, Item piece) in pieces.Index())
            listKeeperInventory.Add(equipButtonTemplate).Init(index, piece);
    }
}
