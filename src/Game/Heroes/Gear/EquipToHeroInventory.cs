namespace Solvane.Game.Heroes;

/// <summary>The gear to choose from, as buttons with pictures.</summary>
public sealed class EquipToHeroInventory : Component
{
    [Wired] private ScrollView listView = null!;
    [Wired] private ListKeeper listKeeperInventory = null!;
    [Wired] private EquipButtonSetUp equipButtonTemplate = null!;

    public void Init(IReadOnlyList<Item> pieces)
    {
        listKeeperInventory.ClearList();
        EquipButtonSetUp? shown = null;
        foreach ((int index, Item piece) in pieces.Index())
        {
            EquipButtonSetUp button = listKeeperInventory.Add(equipButtonTemplate);
            button.Init(index, piece);
            if (shown == null || button.IsEquipped)
                shown = button;
        }

        // The finest gear comes first, and what the hero wears may be far below.
        if (shown != null)
            listView.BeginAt(shown);
    }
}
