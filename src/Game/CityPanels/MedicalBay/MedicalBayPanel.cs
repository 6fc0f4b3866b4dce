using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>The wounded in all medical bays of the city. The player chooses who is healed.</summary>
public sealed class MedicalBayPanel : WindowPanel, IStructurePanel
{
    /// <summary>Each bay rounds its costs up, so that together they may ask for a little more than their share.</summary>
    private const double SomeFewer = 0.99;

    [Wired] private CurrentProductionPanel currentProductionPanel = null!;
    [Wired] private Label unitsInjuredValue = null!;
    [Wired] private MedicalBayTroopComponent troopListObject = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private UIRect noWoundedNote = null!;
    [Wired] private Button queueAllButton = null!;
    [Wired] private Label queueAllLabel = null!;
    [Wired] private CurrencyRequirementPanel currencyCostComponent = null!;
    [Wired] private UIRect currencyRequirementPanel = null!;
    [Wired] private UIRect nobodyChosenNote = null!;
    [Wired] private UIRect timeContainer = null!;
    [Wired] private Label timeValue = null!;
    [Wired] private Button healButton = null!;
    [Wired] private InstantButton instantHeal = null!;

    private readonly RowList<MedicalBayTroopComponent, Unit> scrollElements = new() { Subject = unit => unit.subtype };
    private readonly RowList<CurrencyRequirementPanel, Cost> costElements = new();

    public MedicalBayPanel()
    {
        this.Follow(hub => hub.HospitalEvent, Refresh);
        // Whom the server has not healed is waiting again.
        this.Follow(hub => hub.UnitEvent, Refresh);
        // Healed troops make room for the next ones.
        this.Follow(hub => hub.UnitProductionEvent, UpdateQueuingElements);
        this.WhenMoneyChanges(UpdateQueuingElements);
        this.WhenBonusesChange(UpdateQueuingElements);
        this.CloseWithLast(StructureType.MedicalBay);
    }

    private static IEnumerable<Structure> Bays => Player.GetCurrentHome()?.structures.Where(structure => structure.IsHospital()) ?? [];

    private static ProductionQueue? Treatment => Player.GetCurrentHome()?.GetProductionQueue(ProductionQueue.HospitalSubtype);

    private static bool IsHealing => Treatment?.IsEmpty() == false;

    /// <summary>How many more can be treated now. New wounded may lie in all the beds of those who are, and a bay may be gone.</summary>
    private static long Room => Treatment is { } queue
        ? Math.Max(0, Player.GetCurrentHome()!.CalculateProductionCapacity(queue) - queue.CalculateUnitCount())
        : 0;

    private List<Unit> Chosen => [.. scrollElements.Rows.Select(row => row.Chosen).OfType<Unit>().Where(unit => unit.Quantity > 0)];

    private bool IsAllChosen => Chosen.GetTotalCount() == scrollElements.Items.Sum(unit => unit.Quantity);

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    public void SetStructure(Structure structure) => currentProductionPanel.UpdatePanel(structure);

    protected override void HandleEnabled()
    {
        if (IsOpening)
            scrollElements.Clear();
        Refresh();
        // All wounded are chosen at first, so that one touch of the button heals them. While others are treated,
        // it would only add to the wait.
        if (IsOpening && !IsHealing)
            ChooseAffordable();
    }

    private static bool CanAfford(List<Cost> costs) => costs.TrueForAll(cost => SharedCostUtils.CanAffordCost(cost));

    /// <summary>News of further wounded leave what the player has chosen.</summary>
    private void Refresh()
    {
        List<Unit> wounded = [];
        foreach (Unit unit in GameData.DeepCopyList([.. Bays.SelectMany(bay => bay.units)]))
            wounded.AddStack(one => one.subtype == unit.subtype, unit.Quantity, () => unit);
        scrollElements.EmptyNote = noWoundedNote.Object;
        scrollElements.Fill(scrollView, troopListObject, wounded, (row, unit) => row.Init(unit, UpdateQueuingElements));
        UpdateQueuingElements();
    }

    /// <summary>As many of each kind as the player can pay; all when that is nobody, to show what is missing.</summary>
    private void ChooseAffordable()
    {
        double share = SharedUnitUtils.GetHealingCosts(scrollElements.Items)
            .Select(cost => GameMath.Share(Player.GetCurrentPlayer()?.CurrencySet.Quantity(cost.TargetSubtype) ?? 0, cost.Quantity))
            .Append(1).Min();
        bool isPossible;
        do
        {
            isPossible = scrollElements.Items.Any(unit => unit.Quantity * share >= 1);
            foreach (var (row, unit) in scrollElements.Rows.Zip(scrollElements.Items))
                row.Choose(isPossible ? (long)(unit.Quantity * share) : unit.Quantity);
            share *= SomeFewer;
        }
        while (isPossible && !CanAfford(GetCosts()));
    }

    /// <summary>Shows what it takes to heal the chosen ones.</summary>
    private void UpdateQueuingElements()
    {
        int beds = Bays.Sum(bay => bay.GetUnitCapacity(Player.GetCurrentPlayer()));
        unitsInjuredValue.Text =
            $"{SharedCostUtils.LargeValueFormat(scrollElements.Items.Sum(unit => unit.Quantity))} / {SharedCostUtils.LargeValueFormat(beds)}";
        List<Unit> chosen = Chosen;
        List<Cost> costs = GetCosts();
        costElements.Fill(currencyRequirementPanel, currencyCostComponent, costs, (row, cost) => row.SetCost(cost));
        long seconds = chosen.Sum(unit =>
            SharedUnitUtils.CalculateProductionTimeSeconds(unit.UnitType, unit.BuildCost,
                includeReductions: true, unit.Quantity, hospital: true));
        nobodyChosenNote.Object.SetActive(chosen.Count == 0 && scrollElements.Rows.Count > 0);
        timeContainer.Object.SetActive(chosen.Count > 0);
        bool hasRoom = chosen.GetTotalCount() <= Room;
        timeValue.Text = hasRoom
            ? TimeUtils.GetTimeDurationText(seconds)
            : GetText("medical_bay_room", SharedCostUtils.LargeValueFormat(Room));
        timeValue.Colour = hasRoom ? TextUtils.highlightedColor : TextUtils.secondary2Color;
        queueAllButton.Interactable = scrollElements.Rows.Count > 0;
        queueAllLabel.Text = GetText((chosen.Count > 0 && IsAllChosen, IsHealing) switch
        {
            (true, false) => "medical_bay_clear_queue",
            (true, true) => "medical_bay_clear_added",
            (false, false) => "medical_bay_queue_all",
            (false, true) => "medical_bay_add_all",
        });
        healButton.Interactable = chosen.Count > 0 && hasRoom && CanAfford(costs);
        long price = GetInstantHealingCost();
        bool canPay = chosen.Count > 0
            && Player.GetCurrentPlayer()!.CurrencySet.CanSubtract(SharedCurrencyDefines.PremiumCurrencySubtype, price);
        instantHeal.Show(canPay, GetText("instant_heal"), chosen.Count > 0 ? price : null);
    }

    private List<Cost> GetCosts() => SharedUnitUtils.GetHealingCosts(GetOrders().SelectMany(order => order.Wounded));

    /// <summary>
    /// What the player orders with this choice: each bay heals those who lie in it. The price that is shown, the check and
    /// the orders all go by this list.
    /// </summary>
    private List<(Structure Bay, List<Unit> Wounded)> GetOrders()
    {
        List<Unit> rest = Chosen;
        var orders = new List<(Structure, List<Unit>)>();
        foreach (Structure bay in Bays)
        {
            List<Unit> here = [];
            foreach (Unit unit in rest)
            {
                if (unit.Copy(Math.Min(unit.Quantity, bay.units.GetCount(unit.subtype))) is not { Quantity: > 0 } healed)
                    continue;
                here.Add(healed);
                unit.Quantity -= healed.Quantity;
            }

            if (here.Count > 0)
                orders.Add((bay, here));
        }

        return orders;
    }

    /// <summary>Later orders can only use what earlier ones leave.</summary>
    private long GetInstantHealingCost()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return 0;
        var ledger = new CurrencyTransaction(player.CurrencySet);
        return GetOrders().SelectMany(order => order.Wounded)
            .Sum(unit => unit.GetPremiumCosts(ledger, hospital: true, unit.Quantity, includeTime: true));
    }

    private void Heal(bool instant)
    {
        foreach (var (bay, wounded) in GetOrders())
        {
            Dictionary<string, long> healed = wounded.ToDictionary(unit => unit.subtype, unit => unit.Quantity);
            if (!this.Try(new HealUnitTask(bay, wounded, instant)))
                return;
            foreach (MedicalBayTroopComponent row in scrollElements.Rows.ToList())
            {
                if (row.Chosen is { } chosen)
                    row.Choose(chosen.Quantity - healed.GetValueOrDefault(chosen.subtype));
            }
        }
    }

    private void OnQueueAllButtonClick()
    {
        bool all = !IsAllChosen;
        foreach (var (row, unit) in scrollElements.Rows.Zip(scrollElements.Items))
            row.Choose(all ? unit.Quantity : 0);
    }

    private void OnStandardHealButtonClick() => Heal(instant: false);

    private void OnInstantHealButtonClick() =>
        PremiumPurchaseWarning.ShowPremiumPurchasingWarning(() => Heal(instant: true), GetInstantHealingCost);
}
