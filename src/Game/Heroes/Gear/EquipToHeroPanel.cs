/*
 * Lists the gear for one slot, from the bag and from the hero, along with the details of the
 * chosen piece. gearType picks the slot, and each refresh goes through ShowPieces, which finds the
 * pieces anew and shows either the list or EquipToHeroNoItems. Refreshes from events keep the
 * chosen piece; SetPanel drops it, so that the list begins with what is worn.
 */
namespace Solvane.Game.Heroes;

/// <summary>All gear for one place on the hero, to be put on or taken off.</summary>
public sealed class EquipToHeroPanel : WindowPanel
{
    [Wired] private Label header = null!;
    [Wired] private SceneObject mainEquipPanel = null!;
    [Wired] private EquipToHeroInventory equipToHeroInventory = null!;
    [Wired] private EquipToHeroGearDisplay gearDisplay = null!;
    [Wired] private EquipToHeroNoItems equipToHeroNoItems = null!;

    private HeroArmoryCategoryType gearType;

    /// <summary>The finest first.</summary>
    private List<Item> pieces = [];

    public EquipToHeroPanel()
    {
        this.WhenHeroChanges(() => ShowPieces(gearDisplay.Gear));
        // A piece may have come from a march or an ally.
        this.WhenItemsChange(() =>
        {
            // The list is rebuilt only when its pieces or their order differ, as a rebuild clears
            // the buttons and makes them again.
            if (!pieces.SequenceEqual(FindPieces()))
                ShowPieces(gearDisplay.Gear);
        });
    }

    /// <summary>Opens the window for a place on the hero.</summary>
    public static void Open(HeroArmoryCategoryType place) =>
        UIController.Show<EquipToHeroPanel>(window => window.gearType = place, animate: false);

    public void SetGear(HeroArmoryCategoryType place)
    {
        gearType = place;
        SetHeader();
        SetPanel();
    }

    public void SetHeader() =>
        header.Text = TextUtils.Named(LanguageContext.GetGuiLanguageEntry("~gui_equip"), GearPlaces.NameOf(gearType));

    public void SetPanel() => ShowPieces(chosen: null);

    protected override void HandleCreated() => gearDisplay.Init(SetPanel);

    protected override void HandleEnabled()
    {
        SetHeader();
        // At opening, Gear may still be a piece from the slot shown before.
        ShowPieces(IsOpening ? null : gearDisplay.Gear);
    }

    /// <summary>
    /// No player, or a type without a slot, gives an empty list and so the message that there is no
    /// gear.
    /// </summary>
    private List<Item> FindPieces() => Player.GetCurrentPlayer() is { } player && EnumUtils.GetGearSlot(gearType) is { } slot
        ? Inventory.SortItemsByRarity(
        [
            .. player.Inventory.GetGearItemsBySlotSubstype(slot),
            .. (HeroContext.Shown?.equipped ?? []).Where(item => item.Slot?.subtype == slot),
        ])
        : [];

    private void ShowPieces(Item? chosen)
    {
        pieces = FindPieces();
        mainEquipPanel.SetActive(pieces.Count > 0);
        equipToHeroNoItems.Object.SetActive(pieces.Count == 0);
        // With no pieces, EquipToHeroInventory.Init would index an empty array.
        if (pieces.Count > 0)
            equipToHeroInventory.Init(pieces, chosen);
    }
}
