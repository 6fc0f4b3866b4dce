/*
 * Shows the player's dropships as rows and the details of the chosen one: its class, stats,
 * requirements, march and buttons. The choice is kept as an index into marchCarriers, and the
 * carrier and its march are looked up anew at each use. Events about carriers, rallies, bonuses or
 * the player's own marches refill the whole list, while a click on a row only moves the index and
 * the mark. Both paths end in UpdateDetailsPanel, which in turn calls UpdateMarchTime; a timer
 * repeats that last step each second while the window is enabled.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>The hangar: all dropships, where each is, and what it can become.</summary>
[LanguageKeys]
public sealed class HangerBayPanel : WindowPanel, IStructurePanel
{
    private const string DropshipHangarTotalLabel = "hangar_bay_total_dropshops_label";
    private const string DropshipHangarDeployedLabel = "hangar_bay_deployed_label";
    private const string DropshipHangarMarchTimeLabel = "hangar_bay_march_time_label";

    [Wired] private UIRect scrollView = null!;
    [Wired] private ComponentPanelDropship rowTemplate = null!;
    [Wired] private Label totalDropships = null!;
    [Wired] private Label deployedDropships = null!;
    [Wired] private Image dropshipImage = null!;
    [Wired] private Label dropshipName = null!;
    [Wired] private Label dropshipClass = null!;
    [Wired] private UIRect statPanel = null!;
    [Wired] private HangarDropshipStatPanel statTemplate = null!;
    [Wired] private UIRect upgradeInfo = null!;
    [Wired] private UIRect complexRequirementPanel = null!;
    [Wired] private RequirementPanel requirementTemplate = null!;
    [Wired] private UIRect availablePanel = null!;
    [Wired] private UIRect deployedPanel = null!;
    [Wired] private Label marchTimeRemainingText = null!;
    [Wired] private Slider marchProgressBarSlider = null!;
    [Wired] private Button upgradeButton = null!;
    [Wired] private Button changeClassButton = null!;
    [Wired] private Button viewMarchButton = null!;
    [Wired] private Button infoButton = null!;

    /// <summary>
    /// Besides filling the list, this gives OnSelect its Rows, so that a click can move the mark
    /// without a refill.
    /// </summary>
    private readonly RowList<ComponentPanelDropship, Carrier> scrollElements = new();
    private readonly RowList<HangarDropshipStatPanel, Stat> stats = new();
    private readonly RowList<RequirementPanel, Requirement> spawnedRequirements = new();
    /// <summary>
    /// Zero-based place in marchCarriers, not a carrier's Id: index 0 is shown to the player as
    /// dropship 1.
    /// </summary>
    private int selectedCarrierIndex;

    public HangerBayPanel()
    {
        // Any of these changes can alter both the rows and the details, so they all lead to a full
        // refill.
        this.Follow(hub => hub.CarrierEvent, PopulateCarrierList);
        this.WhenOwnRallyChanges(PopulateCarrierList);
        this.WhenBonusesChange(PopulateCarrierList);
        this.CloseWithLast(StructureType.Airstrip);
        this.Listen(hub => hub.MarchEvent, (_, args) =>
        {
            // The map tells of everybody's, and whoever is about to touch a dropship would miss it.
            if (args.march.IsOwnedByCurrentPlayer())
                PopulateCarrierList();
        });
    }

    private Carrier? Selected => Player.GetCurrentPlayer()?.marchCarriers.At(selectedCarrierIndex);

    /// <summary>
    /// With nothing chosen the lookup is asked for Id -1. Callers take null as having no march to
    /// show or jump to.
    /// </summary>
    private March? SelectedMarch => SharedMarchUtils.GetMarchFromCarrier(Player.GetCurrentPlayer(), Selected?.Id ?? -1);

    public static void Open() => UIController.Show<HangerBayPanel>(window => window.Init(), animate: false);

    /// <summary>Begins with the first dropship.</summary>
    public void Init() => selectedCarrierIndex = 0;

    /// <summary>Shows a hangar; a player who is in it already stays with the chosen dropship.</summary>
    public void SetStructure(Structure structure)
    {
        // Only the index is reset here. HandleEnabled fills the rows from it, so the reset has to
        // come before the window is enabled.
        if (!IsActiveAndEnabled)
            Init();
    }

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    protected override void HandleEnabled()
    {
        PopulateCarrierList();
        // The method's name is the key of the timer, and HandleDisabled cancels by the same key,
        // so both must change together.
        this.EachSecond(nameof(UpdateMarchTime), UpdateMarchTime);
    }

    protected override void HandleDisabled() => Cancel(nameof(UpdateMarchTime));

    private void PopulateCarrierList()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        int maximum = SharedMarchUtils.GetMarchMaximum(player);
        totalDropships.Text = GetText(DropshipHangarTotalLabel, maximum);
        deployedDropships.Text = GetText(DropshipHangarDeployedLabel, SharedMarchUtils.GetActiveMarches(player), maximum);
        List<CarrierUnlock> unlocks = CarrierUtils.GetCarrierUnlocks();
        // Counts along inside the callback below, which relies on the rows being filled once each
        // and in the order of marchCarriers.
        int index = 0;
        scrollElements.Fill(scrollView, rowTemplate, player.marchCarriers, (row, carrier) =>
        {
            row.Init(carrier, index);
            // The difference is negative for carriers within the maximum and counts from 0 beyond
            // it: with a maximum of 3, row 2 passes -1, row 3 passes 0 and row 4 passes 1.
            row.ShowState(player, unlocks, index - maximum, OnSelect, canSelectDeployed: true);
            // Set for each row at each refill, so the player's choice stays marked when an event
            // arrives.
            row.SetSelected(index == selectedCarrierIndex);
            index++;
        });
        // The event may have concerned the chosen dropship, so its details are renewed even though
        // the index is the same.
        UpdateDetailsPanel();
    }

    private void OnSelect(ComponentPanelDropship selected)
    {
        // Has to come before UpdateDetailsPanel, which finds the carrier through this index.
        selectedCarrierIndex = selected.CarrierIndex;
        foreach (ComponentPanelDropship row in scrollElements.Rows)
            row.SetSelected(row == selected);
        UpdateDetailsPanel();
    }

    private void UpdateDetailsPanel()
    {
        if (Selected is not { } carrier || Player.GetCurrentPlayer() is not { } player)
            return;
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCarrierSpriteName(carrier), dropshipImage);
        dropshipName.Text = $"{GetText("dropship_text")} {selectedCarrierIndex + 1}";
        dropshipClass.Text = CarrierTexts.LevelAndClass(carrier);

        // All classes ask for the same before a dropship can become one of them.
        CarrierLevel? first = CarrierClasses.Make(CarrierType.Cargo, 0)?.GetLevelAt(1);
        // Level 0 is a dropship without a class.
        bool isSpecialised = carrier.Level != 0;
        // A dropship with a class passes without a look at the requirements. If the first level
        // cannot be found, the comparison with true makes this false.
        bool canSpecialise = isSpecialised || first?.HasRequirements(player) == true;
        bool isAvailable = SharedCarrierUtils.IsCarrierAvailable(player, carrier);
        // Filled with an empty list too, as the stats of the dropship chosen before would
        // otherwise stay.
        stats.Fill(statPanel, statTemplate, isSpecialised ? carrier.GetCurrentLevel()?.stats ?? [] : [], (row, stat) => row.Init(stat));
        infoButton.Object.SetActive(isSpecialised);
        // At most one of these two panels shows: at level 0 the first if the requirements are met
        // and the second if not, and with a class neither.
        upgradeInfo.Object.SetActive(canSpecialise && !isSpecialised);
        complexRequirementPanel.Object.SetActive(!canSpecialise);
        spawnedRequirements.Fill(
            complexRequirementPanel, requirementTemplate, canSpecialise ? [] : first?.requirements ?? [],
            (row, one) => row.SetRequirement(one, player.GetHome()!));

        availablePanel.Object.SetActive(isAvailable);
        deployedPanel.Object.SetActive(!isAvailable);
        ButtonUtils.ChangeButtonType(isSpecialised ? ButtonType.PrimaryActive : ButtonType.Disabled, changeClassButton);
        OffNote.Set(changeClassButton, GetText("hangar_no_class"));
        // At level 0 the upgrade is the choice of a class, so met requirements are enough; after
        // that there must be a next level.
        bool canUpgrade = canSpecialise && (!isSpecialised || carrier.GetNextLevel() != null);
        ButtonUtils.ChangeButtonType(canUpgrade ? ButtonType.PrimaryActive : ButtonType.Disabled, upgradeButton);
        // Once the requirements are met, only a missing next level can disable the button, which
        // is what the note says. Before that there is no note, as the requirement rows tell what
        // is lacking.
        OffNote.Set(upgradeButton, canSpecialise ? GetText("highest_level_reached") : null);
        // Called at once, or the march of the dropship chosen before could stay on show until the
        // next tick.
        UpdateMarchTime();
    }

    /// <summary>A dropship that is being repaired or guards the city has no march to wait for.</summary>
    private void UpdateMarchTime()
    {
        March? march = SelectedMarch;
        // Troops that hold a place have no end of stage to count down to, so they get the sign for
        // infinity and no bar.
        bool isEndless = march is { Intent: MarchIntent.Secure, Stage: MarchStage.Interacting };
        // These are switched before the early return, so that they vanish once the march is over.
        viewMarchButton.Object.SetActive(march != null);
        marchTimeRemainingText.Object.SetActive(march != null);
        marchProgressBarSlider.Object.SetActive(march != null && !isEndless);
        if (march == null)
            return;
        long left = march.GetStageTimeRemaining();
        marchTimeRemainingText.Text = GetText(DropshipHangarMarchTimeLabel, isEndless ? "∞" : TimeUtils.GetTimeDurationText(left));
        // The bar needs the length of the whole stage as well as the rest: a stage from 100 to 160
        // is 60 long, whatever is left of it.
        marchProgressBarSlider.SetSilently(EngineUtils.UpdateProgressSlider(march.StageCompleteTime - march.StageStartTime, left));
    }

    private void OnUpgradeButtonClick()
    {
        if (Selected is not { } carrier)
            return;
        // Matches the button's two uses: without a class the player picks one first, and from
        // level 1 on the dropship is upgraded.
        if (carrier.GetLevel() < 1)
            UIController.Show<HangarBayChooseDropshipClassPanel>(window => window.Init(carrier), PanelType.Popup);
        else
            UIController.Show<HangarBayUpgradeDropshipPanel>(window => window.Init(carrier), PanelType.Popup);
    }

    private void OnChangeSpecializationButtonClick()
    {
        if (Selected is { } carrier)
            UIController.Show<HangarBayChangeDropshipClassPanel>(window => window.Init(carrier), PanelType.Popup);
    }

    private void OnShowExtendedInfoClick()
    {
        // The carrier is held from the moment of the click, so a later choice in the hangar does
        // not change whose levels are listed.
        if (Selected is { } carrier)
            ExtendedInfoPanel.Open(() => CarrierClasses.GetLevels(carrier));
    }

    private void OnViewMarchClick()
    {
        // Looked up again at the click, since the march may have ended since the last tick; then
        // nothing happens.
        if (SelectedMarch is { } march)
            MapJump.To(march);
    }
}
