/*
 * Compares a dropship with the other special classes at its level and changes it to the chosen one
 * for an item. Init shows the current class, offers the others and selects the first; each later
 * choice redraws the right to compare. The button uses an owned item, or buys one and uses it at
 * once. Item changes refresh the count and the button.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>Makes a dropship one of another class, at the same level, for an item.</summary>
public sealed class HangarBayChangeDropshipClassPanel : WindowPanel
{
    private const string ChangeItem = "carrier_change";

    [Wired] private Image currentDropshipImage = null!;
    [Wired] private Label currentClassLabelText = null!;
    [Wired] private Label altClassLabelText = null!;
    [Wired] private UIRect currentDropshipBonusPanel = null!;
    [Wired] private UIRect alternateDropshipBonusPanel = null!;
    [Wired] private HangarDropshipStatPanel statTemplate = null!;
    [Wired] private UIRect classesPanel = null!;
    [Wired] private ComponentPanelCarrierSpecialisationButton classTemplate = null!;
    [Wired] private Label itemCountText = null!;
    [Wired] private PriceButton useButton = null!;

    private readonly RowList<HangarDropshipStatPanel, Stat> currentStats = new();
    private readonly RowList<HangarDropshipStatPanel, Stat> alternateStats = new();
    private readonly RowList<ComponentPanelCarrierSpecialisationButton, Carrier> alternateCarriers = new();
    /// <summary>
    /// The dropship to be changed, as opposed to chosen, which is a Carrier made by CarrierClasses
    /// to stand for the wanted class.
    /// </summary>
    private Carrier? selectedCarrier;
    private Carrier? chosen;

    public HangarBayChangeDropshipClassPanel() => this.WhenItemsChange(ShowPrice);

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    public void Init(Carrier carrier)
    {
        selectedCarrier = carrier;
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCarrierSpriteName(carrier), currentDropshipImage);
        Describe(carrier, currentClassLabelText, currentDropshipBonusPanel, currentStats);
        // The current class is left out, and OfType drops any class for which Make gives null.
        IEnumerable<Carrier> others = CarrierClasses.Special.Where(type => type != carrier.GetCarrierType())
            .Select(type => CarrierClasses.Make(type, carrier.Level)).OfType<Carrier>();
        alternateCarriers.Fill(classesPanel, classTemplate, others, (row, one) => row.Init(one, carrier.Level, OnCarrierClicked));
        // Selecting the first entry needs at least one other class; it also sets chosen, which Use
        // and BuyAndUse require.
        OnCarrierClicked(alternateCarriers.Items[0]);
        ShowPrice();
    }

    private void OnCarrierClicked(Carrier carrier)
    {
        chosen = carrier;
        foreach (ComponentPanelCarrierSpecialisationButton row in alternateCarriers.Rows)
            row.SetActive(row.Carrier == carrier);
        Describe(carrier, altClassLabelText, alternateDropshipBonusPanel, alternateStats);
    }

    private void Describe(Carrier carrier, Label label, UIRect panel, RowList<HangarDropshipStatPanel, Stat> rows)
    {
        // Levels count from zero, so a carrier of Level 0 is shown as level 1.
        label.Text = GetText("hangar_bay_change_class_label", carrier.Level + 1, GetServerLanguageEntry(carrier.Name));
        rows.Fill(panel, statTemplate, carrier.GetCurrentLevel()?.stats ?? [], (row, stat) => row.Init(stat));
    }

    private void ShowPrice()
    {
        // Without a current player the count is 0, which leads to the buying branch below; a
        // missing item mold there gives an empty price list.
        int owned = Player.GetCurrentPlayer()?.Inventory.Quantity(ChangeItem) ?? 0;
        itemCountText.Text = TextUtils.Owned(ChangeItem, owned);
        if (owned > 0)
            useButton.ShowOwned(GetText("use_text"), Use);
        else
            useButton.Show(((Item?)MoldManager.Get()?.FindMold<ItemMold>(ChangeItem))?.GetCosts(0) ?? [], BuyAndUse);
    }

    private void Use()
    {
        // The window goes back only if the task was accepted by Try; otherwise it stays open with
        // the choice kept.
        if (chosen != null && this.Try(new CarrierChangeTask(selectedCarrier, chosen)))
            ActivityManager.Back();
    }

    private void BuyAndUse()
    {
        // The class is checked before buying, so that no item is bought without a choice. Use then
        // runs its own task, and a purchase that Try turns down never reaches it.
        if (chosen != null && this.Try(new BuyItemTask(ChangeItem, 0, ActionLocation.CarrierPanel, ActionType.Buy)))
            Use();
    }
}
