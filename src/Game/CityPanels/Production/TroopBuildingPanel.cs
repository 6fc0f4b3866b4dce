/*
 * The window for ordering one kind of troops from one structure. PopulatePanel sets both and fills
 * what stays fixed; SetupPanel decides between showing the order, the running production or an
 * obstacle, and runs again when troops or bonuses change. ShowAmount updates costs, time and
 * buttons for the chosen amount, also when money changes. Both order buttons end in Order, which
 * sends a ProduceUnitTask and gives null when it is refused.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>Orders troops of one kind: what they can do and cost, how many, and whether to wait for them.</summary>
public sealed class TroopBuildingPanel : WindowPanel, IReusedPanel
{
    [Wired] private Label headerLabel = null!;
    [Wired] private Image unitIcon = null!;
    [Wired] private UIRect padlock = null!;
    [Wired] private Label unitTypeLabel = null!;
    [Wired] private Label unitCountLabel = null!;
    [Wired] private Label unitBonusLabel = null!;
    [Wired] private Label unitWeaknessLabel = null!;
    [Wired] private UIRect timePanel = null!;
    [Wired] private Label trainingTimeCounter = null!;
    [Wired] private TroopStatsPanel unitGraphPanel = null!;
    [Wired] private TroopStatsPanel defenseGraphPanel = null!;
    [Wired] private TroopBuildingBonusesPanel bonusesPanel = null!;
    [Wired] private TabSet pageTabs = null!;
    [Wired] private UIRect needsPanel = null!;
    [Wired] private RequirementPanel requirementTemplate = null!;
    [Wired] private CurrencyRequirementPanel currencyCostComponent = null!;
    [Wired] private UIRect currencyRequirementPanel = null!;
    [Wired] private UIRect orderPanel = null!;
    [Wired] private AmountPicker amountPicker = null!;
    [Wired] private InstantButton instantTrain = null!;
    [Wired] public Button standardTrainButton = null!;
    [Wired] private Label standardTrainButtonLabel = null!;
    [Wired] private CurrentProductionPanel currentProductionPanel = null!;
    [Wired] private UIRect obstaclePanel = null!;
    [Wired] private Label obstacleText = null!;
    [Wired] private Button trashDefensesButton = null!;

    private readonly RowList<RequirementPanel, Requirement> requirementRows = new();
    private readonly RowList<CurrencyRequirementPanel, Cost> costRows = new();
    /// <summary>
    /// Set together with unit by PopulatePanel; both are null before, and the methods run by events
    /// check for that.
    /// </summary>
    private Structure? structure;
    private Unit? unit;

    public TroopBuildingPanel()
    {
        this.WhenBonusesChange(SetupPanel);
        // A wall can get room, or fill up.
        this.WhenTroopsChange(SetupPanel);
        // Money affects what can be paid but not what stands in the way, so the cheaper update is
        // enough.
        this.WhenMoneyChanges(ShowAmount);
        this.CloseWithStructure(() => structure);
        this.TellTutorials();
    }

    public Button instantTrainButton => instantTrain.Button;

    /// <summary>Where the troops are made.</summary>
    public StructureType? Maker => structure?.GetStructureType();

    /// <summary>
    /// The comparison with true makes a missing player count as unable to pay. The price needs a
    /// unit, so ask only once one is set.
    /// </summary>
    private bool CanPayInstant =>
        Player.GetCurrentPlayer()?.CurrencySet.CanSubtract(SharedCurrencyDefines.PremiumCurrencySubtype, GetPremiumCost()) == true;

    /// <summary>
    /// Chooses between the words for building and for training; walls and factories build.
    /// </summary>
    private bool IsBuilt => Maker is StructureType.Wall or StructureType.Factory;

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>Prepares the window for an order.</summary>
    public void PopulatePanel(Structure structure, Unit unit)
    {
        (this.structure, this.unit) = (structure, unit);
        headerLabel.Text = GetServerLanguageEntry(unit.Name) ?? "";
        SpriteResourceUtils.SetTroopPicture(unit.subtype, unitIcon);
        UnitTypeMold? type = EnumUtils.GetBonusUnitTypeGroup(unit.UnitType?.subtype);
        unitTypeLabel.Text = GetServerLanguageEntry(type?.name) ?? "";
        (unitBonusLabel.Text, unitWeaknessLabel.Text) = ScrollElementUnitTypeBonus.Describe(type);
        unitGraphPanel.Object.SetActive(!unit.IsDefenseUnit());
        defenseGraphPanel.Object.SetActive(unit.IsDefenseUnit());
        (unit.IsDefenseUnit() ? defenseGraphPanel : unitGraphPanel).SetUnit(unit);
        trashDefensesButton.Object.SetActive(unit.IsDefenseUnit());
        currentProductionPanel.UpdatePanel(structure);
        pageTabs.Select(0);
        // Must come before the amount is set: it gives the picker the maximum for this unit, and
        // GetAffordableAmount reads that.
        SetupPanel();
        amountPicker.Set(GetAffordableAmount());
    }

    Action IReusedPanel.KeepSubject()
    {
        // Copied now, because the window may be filled with another unit before the returned
        // action runs.
        var (maker, wanted) = (structure, unit);
        return () =>
        {
            if (maker != null && wanted != null)
                PopulatePanel(maker, wanted);
        };
    }

    protected override void HandleCreated() => amountPicker.Changed.Add(ShowAmount);

    /// <summary>
    /// The panel can be enabled before PopulatePanel has run; SetupPanel then returns at once.
    /// </summary>
    protected override void HandleEnabled() => SetupPanel();

    /// <summary>Shows the order, or what is in its way.</summary>
    private void SetupPanel()
    {
        if (structure?.City is not { } city || unit == null || city.GetProductionQueue(structure.ProductionQueue) is not { } queue)
            return;
        UpdateHousedUnitsLabel();
        bonusesPanel.Populate(unit);
        Requirement? missing = UnitNeeds.FindMissing(unit);
        bool isMadeHere = UnitCache.GetStructureSubtypeFromUnitSubtype(unit.subtype) == structure.subtype;
        int room = GetRoom(city, queue);
        // The first obstacle that applies is told: made elsewhere, then an unmet need, then no
        // room. Lack of room counts only with an empty queue, as otherwise the running production
        // is shown. With no obstacle, exactly one of the production and order panels is active.
        string? obstacle = !isMadeHere ? GetText("specialists_made_elsewhere")
            : missing != null ? UnitNeeds.Describe(missing)
            : room < 1 && queue.IsEmpty() ? GetText("maximum_defenses_built")
            : null;
        padlock.Object.SetActive(missing != null || !isMadeHere);
        obstaclePanel.Object.SetActive(obstacle != null);
        obstacleText.Text = obstacle ?? "";
        currentProductionPanel.Object.SetActive(obstacle == null && !queue.IsEmpty());
        orderPanel.Object.SetActive(obstacle == null && queue.IsEmpty());
        timePanel.Object.SetActive(isMadeHere);
        needsPanel.Object.SetActive(isMadeHere || missing != null);
        // One unmet need brings up the full list of needs; with none missing the list is empty.
        // The costs below are filled for a single unit, and ShowAmount rewrites them for the
        // chosen amount.
        requirementRows.Fill(
            currencyRequirementPanel, requirementTemplate, missing == null ? [] : UnitNeeds.Of(unit),
            (row, need) => row.SetRequirement(need, city));
        costRows.Fill(currencyRequirementPanel, currencyCostComponent, isMadeHere ? GetCosts(1) : [], (row, cost) => row.SetCost(cost));
        // Read before the new maximum replaces it. When room appears where there was none, a fresh
        // amount is proposed; otherwise the player's choice is not replaced by a proposal.
        bool hadNoRoom = amountPicker.Maximum == 0;
        amountPicker.SetMaximum(room);
        if (hadNoRoom)
            amountPicker.Set(GetAffordableAmount());
        // Needed even if the amount is the same, because ShowAmount depends on whether the order
        // panel was just shown or hidden.
        ShowAmount();
    }

    private void UpdateHousedUnitsLabel()
    {
        if (unit == null)
            return;
        long count = SharedUnitUtils.GetFacilityTroops(unit.subtype) + SharedUnitUtils.GetBunkeredTroops(unit.subtype);
        trashDefensesButton.Interactable = count > 0;
        string number = TextUtils.ColorTag(TextUtils.AddBoldTags(SharedCostUtils.LargeValueFormat(count)), TextUtils.highlightedHex);
        unitCountLabel.Text = $"{GetText("building_units_housed")} {number}";
    }

    /// <summary>How many can be ordered now; walls only hold so many in all.</summary>
    private int GetRoom(City city, ProductionQueue queue)
    {
        int capacity = city.CalculateProductionCapacity(queue);
        // Null means that the structure has no limit on defenses, and the production capacity
        // alone counts.
        if (structure!.GetFreeDefencesCapacity() is not { } free)
            return capacity;
        if (free < 0)
            LogUtils.LogError("MORE UNITS THAN ALLOWED INSIDE " + structure.Name);
        // With a capacity of 100, 30 free places give 30, 250 give 100 and -5 gives 0.
        return (int)Math.Clamp(free, 0, capacity);
    }

    private List<Cost> GetCosts(long quantity)
    {
        List<Cost> costs = unit?.GetProductionCosts(hospital: false, quantity)?.FindAll(cost => cost.IsCurrency()) ?? [];
        // A fixed order matters: ShowAmount matches costs to existing rows by position.
        costs.Sort(SharedCostUtils.CompareCurrencyBySubtype);
        return costs;
    }

    /// <summary>
    /// As many as the player can pay, so that the first touch of the button does something; all when not even one can be paid.
    /// </summary>
    private int GetAffordableAmount()
    {
        // The scarcest currency decides. With 1000 of one at 30 each and 500 of another at 10
        // each, 33 and 50 are possible, so 33 is proposed, or 20 if that is the maximum. A unit
        // without currency costs gets the maximum.
        long affordable = GetCosts(1)
            .Select(cost => (Player.GetCurrentPlayer()?.CurrencySet.Quantity(cost.TargetSubtype) ?? 0) / cost.Quantity)
            .DefaultIfEmpty(amountPicker.Maximum)
            .Min();
        return affordable < 1 ? amountPicker.Maximum : (int)Math.Min(affordable, amountPicker.Maximum);
    }

    private void ShowAmount()
    {
        if (unit == null)
            return;
        bool isOrdered = orderPanel.Object.ActiveSelf;
        // While the order panel is hidden, costs and time are given for one unit, and the time is
        // marked as such.
        int amount = isOrdered ? amountPicker.Value : 1;
        List<Cost> costs = GetCosts(amount);
        // Rewrites the rows that SetupPanel filled and adds none; for a unit made elsewhere there
        // are no cost rows to write to.
        foreach (var (row, cost) in costRows.Rows.Zip(costs))
            row.SetCost(cost);
        long seconds = SharedUnitUtils.CalculateProductionTimeSeconds(unit.UnitType, unit.BuildCost,
            includeReductions: true, amount, hospital: false);
        string time = TimeUtils.GetTimeDurationText(seconds);
        trainingTimeCounter.Text = isOrdered ? time : $"{time} {GetText("building_to_train_per_unit")}";

        // Each currency must suffice on its own; with no costs listed the button is enabled.
        standardTrainButton.Interactable = costs.TrueForAll(cost => SharedCostUtils.CanAffordCost(cost));
        standardTrainButtonLabel.Text = GetText(IsBuilt ? "build_text" : "train");
        long price = GetPremiumCost();
        instantTrain.Show(CanPayInstant, GetText(IsBuilt ? "build_confirm_instant_build_button" : "instant_train"), price);
    }

    /// <summary>
    /// The caller must have made sure that a unit is set.
    /// </summary>
    private long GetPremiumCost() => unit!.GetPremiumCosts(hospital: false, amountPicker.Value, includeTime: true);

    private ProduceUnitTask? Order(bool instant)
    {
        var task = new ProduceUnitTask(structure!, unit!.subtype, amountPicker.Value, instant);
        // Null tells the caller that the order was refused, and that it must neither report
        // success nor close the window.
        return this.Try(task) ? task : null;
    }

    private void OnStandardTrainClick()
    {
        if (Order(instant: false) == null)
            return;
        // Sent only for an accepted order, so a refused one does not move a tutorial on, and
        // before the window is left.
        CorePlayerEvents.FireTutorialEvent(new TutorialEventClickArgs(standardTrainButton));
        ActivityManager.Back();
    }

    /// <summary>
    /// Passes the price as a method, so the warning can ask for the current one. The order itself
    /// is placed in InstantTrain.
    /// </summary>
    private void OnInstantTrainClick() => PremiumPurchaseWarning.ShowPremiumPurchasingWarning(InstantTrain, GetPremiumCost);

    private void InstantTrain()
    {
        // Kept before ordering, as the picker may change with the troops once the order is placed,
        // and the message must name the ordered amount.
        int amount = amountPicker.Value;
        if (Order(instant: true) is not { } order)
            return;
        CorePlayerEvents.FireTutorialEvent(new TutorialEventClickArgs(instantTrainButton));
        // During a tutorial no message is shown over it.
        if (UIController.IsTutorialInProgress())
            return;
        string title = Maker switch
        {
            StructureType.Factory => "vehicles_complete_title",
            StructureType.Wall => "building_complete_title",
            _ => "training_complete_title",
        };
        string message = GetText(
            IsBuilt ? "building_complete_info" : "training_complete_info",
            SharedCostUtils.LargeValueFormat(amount), GetServerLanguageEntry(unit!.Name) ?? "");
        // The message waits until the order is agreed. Its text was put together above, so it
        // still fits this order if the window has since been given another unit.
        order.WhenAgreed(() => GenericToastPanel.ShowToast(GetText(title), message, ToastStyle.Success, isActionResponse: true));
    }

    private void OnTrashButtonClick()
    {
        if (unit == null)
            return;
        // SetupPanel is the callback, so room freed on the wall can be used for an order at once.
        UIController.Show<DiscardTrapsPanel>(window => window.Init(unit, SetupPanel), PanelType.Popup);
    }

    private void OnHelpButtonClick()
    {
        if (unit == null)
            return;
        UIController.Show<TroopStatsHelpPanel>(window => window.Init(unit.IsDefenseUnit()), PanelType.Popup);
    }
}
