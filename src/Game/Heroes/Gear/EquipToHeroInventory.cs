namespace Solvane.Game.Heroes;

/// <summary>The gear to choose from, as buttons with pictures.</summary>
public sealed class EquipToHeroInventory : Component
{
    [Wired] private ScrollView listView = null!;
    [Wired] private ListKeeper listKeeperInventory = null!;
    [Wired] private EquipButtonSetUp equipButtonTemplate = null!;

    /// <param name="pieces">The finest gear first. What the hero wears may be far below, and is chosen.</param>
    /// <param name="kept">Chosen in place of it, if it is still there.</param>
    public void Init(List<Item> pieces, Item? kept)
    {
        listKeeperInventory.ClearList();
        int chosen = pieces.FindIndex(item => item == kept);
        bool isKept = chosen >= 0;
        if (!isKept)
            chosen = Math.Max(0, pieces.FindLastIndex(item => HeroContext.Shown?.equipped.Contains(item) == true));
        var buttons = new EquipButtonSetUp[pieces.Count];
        for (int index = 0; index < buttons.Length; index++)
        {
            buttons[index] = listKeeperInventory.Add(equipButtonTemplate);
            buttons[index].Init(index, pieces[index], index == chosen);
        }

        // Who has chosen may have scrolled on since.
        if (!isKept)
            listView.BeginAt(buttons[chosen]);
    }
}
