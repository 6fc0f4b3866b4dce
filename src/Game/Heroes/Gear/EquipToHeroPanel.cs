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
    private List<Item> pieces = [];

    /// <summary>The piece that the player comes back from.</summary>
    private Item? lookedAt;

    public EquipToHeroPanel()
    {
        this.WhenHeroChanges(SetPanel);
        // A piece may have come from a march or an ally.
        this.WhenItemsChange(() =>
        {
            if (!pieces.SequenceEqual(FindPieces()))
                KeepChoice();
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

    public void SetPanel()
    {
        pieces = FindPieces();
        mainEquipPanel.SetActive(pieces.Count > 0);
        equipToHeroNoItems.Object.SetActive(pieces.Count == 0);
        if (pieces.Count > 0)
            equipToHeroInventory.Init(Inventory.SortItemsByRarity([.. pieces]), lookedAt);
    }

    protected override void HandleCreated() => gearDisplay.Init(SetPanel);

    protected override void HandleEnabled()
    {
        SetHeader();
        if (IsOpening)
            SetPanel();
        else
            KeepChoice();
    }

    private List<Item> FindPieces() => Player.GetCurrentPlayer() is { } player && EnumUtils.GetGearSlot(gearType) is { } slot
        ?
        [
            .. player.Inventory.GetGearItemsBySlotSubstype(slot),
            .. (HeroContext.Shown?.equipped ?? []).Where(item => item.Slot?.subtype == slot),
        ]
        : [];

    private void KeepChoice()
    {
        lookedAt = gearDisplay.Gear;
        SetPanel();
        lookedAt = null;
    }
}
