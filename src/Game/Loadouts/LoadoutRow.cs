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
        troops.Object.SetActive(loadout is MarchLoadout);
        gear.Object.SetActive(loadout is EquipmentLoadout);
        if (loadout is MarchLoadout march)
            Show(march);
        else if (loadout is EquipmentLoadout equipment)
            Show(equipment);
    }

    private void Show(MarchLoadout march)
    {
        troopCount.Text = TextUtils.DisplayShortenedValue(march.marchUnits.Sum(static unit => unit.unitCount));
        heroSign.Object.SetActive(march.heroPresent);
        List<LoadoutMarchUnit> largest = [.. march.marchUnits.OrderByDescending(static unit => unit.unitCount)];
        for (int i = 0; i < troopPictures.Count; i++)
        {
            troopPictures[i].Object.SetActive(i < largest.Count);
            if (i < largest.Count)
                SpriteResourceUtils.SetTroopPicture(largest[i].subtype, troopPictures[i]);
        }
    }

    private void Show(EquipmentLoadout equipment)
    {
        for (int i = 0; i < gearIcons.Count; i++)
        {
            Item? piece = equipment.items.At(i) is { } kept ? Item.Create(kept.subtype, 1, kept.rarity) : null;
            gearIcons[i].Object.SetActive(piece != null);
            if (piece != null)
                gearIcons[i].Show(piece);
        }
    }

    private void OnUse() => use?.Invoke();

    private void OnForget() => forget?.Invoke();
}
