/*
 * Fills one row with a saved loadout of either troops or equipment. Init keeps the two callbacks,
 * shows the section that fits the loadout's type and calls the matching Show, which fills the
 * prepared pictures or icons and hides the spare ones. The buttons merely pass the click on, so
 * what using and forgetting mean is up to whoever fills the row.
 */
namespace Solvane.Game.Loadouts;

/// <summary>A composition that the player keeps: its name, what is in it, and the buttons that use and forget it.</summary>
public sealed class LoadoutRow : Component
{
    [Wired] private Label loadoutName = null!;
    [Wired] private UIRect troops = null!;
    [Wired] private Label troopCount = null!;
    [Wired] private UIRect heroSign = null!;

    /// <summary>The largest kinds of troops.</summary>
    [Wired] private List<Image> troopPictures = [];
    [Wired] private UIRect gear = null!;
    [Wired] private List<GearIcon> gearIcons = [];

    private Action? use;
    private Action? forget;

    public void Init(IndexedLoadout loadout, Action onUse, Action onForget)
    {
        (use, forget) = (onUse, onForget);
        loadoutName.Text = Label.Escape(loadout.GetName() ?? "");
        // Both sections are set each time, so a row that is filled again does not keep the wrong
        // one. A loadout of neither type shows just its name.
        troops.Object.SetActive(loadout is MarchLoadout);
        gear.Object.SetActive(loadout is EquipmentLoadout);
        if (loadout is MarchLoadout march)
            Show(march);
        else if (loadout is EquipmentLoadout equipment)
            Show(equipment);
    }

    private void Show(MarchLoadout march)
    {
        // Counts the troops of all kinds, including those for which no picture is left.
        troopCount.Text = TextUtils.DisplayShortenedValue(march.marchUnits.Sum(static unit => unit.unitCount));
        heroSign.Object.SetActive(march.heroPresent);
        // Kinds of equal size keep their stored order, as the sort is stable. With three pictures
        // and kinds of 50 and 200 troops, the 200 come first, then the 50, and the third picture
        // is hidden.
        List<LoadoutMarchUnit> largest = [.. march.marchUnits.OrderByDescending(static unit => unit.unitCount)];
        for (int i = 0; i < troopPictures.Count; i++)
        {
            troopPictures[i].Object.SetActive(i < largest.Count);
            if (i < largest.Count)
                SpriteResourceUtils.SetTroopPicture(largest[i].subtype, troopPictures[i]);
        }
    }

    /// <summary>
    /// A piece without a slot comes first, since null sorts before any string.
    /// </summary>
    private void Show(EquipmentLoadout equipment)
    {
        // In the order of their places, whichever was put on first.
        List<Item> pieces = [.. equipment.items.Select(static kept => Item.Create(kept.subtype, 1, kept.rarity)).OfType<Item>()
            .OrderBy(static piece => piece.Slot?.subtype, StringComparer.Ordinal)];
        // Pieces beyond the last icon are left out. Those that Item.Create could not make are
        // already gone through OfType.
        for (int i = 0; i < gearIcons.Count; i++)
        {
            gearIcons[i].Object.SetActive(i < pieces.Count);
            if (i < pieces.Count)
                gearIcons[i].Show(pieces[i]);
        }
    }

    private void OnUse() => use?.Invoke();

    private void OnForget() => forget?.Invoke();
}
