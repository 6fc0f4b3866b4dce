/*
 * Compares an outpost's present level with the next, lists the costs and starts the upgrade.
 * SetOutpostAndCity stores the target, and UpdatePanelData draws it on enabling and again after
 * changes of money, bonuses or an ally's city. IsOwn splits the work: it decides where the outpost
 * is read from, which bonuses are counted and which task is sent. Both buttons end in
 * OnUpgradeClick, the premium one after a warning. An own upgrade closes the window through the
 * city event, while an ally's leaves it open and redraws it.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Realms;

/// <summary>
/// Raises an outpost, the player's own or an ally's. The level comes at once: for its costs, or for premium
/// currency where something is missing.
/// </summary>
public sealed class UpgradeOutpost : WindowPanel
{
    [Wired] private Label ownerString = null!;
    [Wired] private Label upgradeString = null!;
    [Wired] private Image outpostIcon = null!;
    [Wired] private Button upgradeButton = null!;
    [Wired] private SceneObject upgradeSpinner = null!;
    [Wired] private InstantButton buyAndUpgradeButton = null!;
    [Wired] private ValueRow statTemplate = null!;
    [Wired] private UIRect statsPanel = null!;
    [Wired] private CurrencyRequirementPanel currencyCostComponent = null!;
    [Wired] private UIRect resourcesPanel = null!;

    private readonly RowList<ValueRow, (string Name, string Value)> stats = new();
    private readonly RowList<CurrencyRequirementPanel, Cost> costs = new();
    private readonly RequestButton request;
    private Structure? outpostStructure;
    private RealmCity? realmCity;

    public UpgradeOutpost()
    {
        request = new RequestButton(this);
        // Only the upgrade of the outpost shown closes the window. Without a structure or its city
        // the right side is null, which matches no id.
        this.Listen(hub => hub.CityEvent, (_, args) =>
        {
            if (args.EventType == CityEventType.OutpostUpgraded && args.City.GetUniqueId() == outpostStructure?.City?.GetUniqueId())
                ActivityManager.Remove(typeof(UpgradeOutpost), includeContentPanels: false);
        });
        this.CloseWithOutpost(() => outpostStructure);
        this.CloseWithoutAlly(() => IsOwn ? null : realmCity?.player);
        this.WhenMoneyChanges(UpdatePanelData);
        this.WhenBonusesChange(UpdatePanelData);
        this.WhenNamesChange(ShowOwner);
        // An ally's may be raised by others meanwhile.
        this.FollowTarget(() => !IsOwn && realmCity is { Latest: null }, UpdatePanelData);
    }

    public override bool BlockInput => true;

    /// <summary>
    /// An ally's outpost is read through Latest each time, so a level raised by others is seen at
    /// once. It is null when there is no latest record, and then drawing and clicks do nothing.
    /// </summary>
    private Structure? Outpost => IsOwn ? outpostStructure : realmCity?.Latest?.city.GetOutpostStructure();

    /// <summary>
    /// A missing city means the player's own outpost. Whoever finds this false may therefore use
    /// realmCity without a null test, as ShowOwner and OnUpgradeClick do.
    /// </summary>
    private bool IsOwn => realmCity == null || realmCity.player.IsCurrentPlayer();

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>
    /// The null also clears an ally's city from an earlier call, which would otherwise keep IsOwn
    /// false.
    /// </summary>
    public void SetOutpost(Structure structure) => SetOutpostAndCity(structure, null);

    /// <param name="structure">What is to rise.</param>
    /// <param name="city">Where it stands, and whose it is; null for the player's own.</param>
    public void SetOutpostAndCity(Structure structure, RealmCity? city) => (outpostStructure, realmCity) = (structure, city);

    /// <summary>What the next level costs at once.</summary>
    public long GetPremiumCost() => Outpost is { } core ? SharedUpgradeUtils.GetPremiumCurrencyUpgradeCost(core) : 0;

    protected override void HandleEnabled()
    {
        ShowOwner();
        UpdatePanelData();
    }

    private void ShowOwner() =>
        ownerString.Text = $"{GetText("owner_text")} {PlayerTexts.GetName(IsOwn ? Player.GetCurrentPlayer() : realmCity!.player)}";

    private void UpdatePanelData()
    {
        if (Outpost is not { } core)
            return;
        // An ally may have begun to take it down.
        StructureLevel? next = core.City?.IsDemolishing() == true ? null : core.GetNextLevel();
        outpostIcon.Sprite = StructurePictures.Find(core);
        // Without a next level the present one is named. Otherwise the label announces the level
        // to come: 5 for a core at level 4.
        upgradeString.Text = next == null
            ? $"{OutpostTexts.KindOf(core)} - {OutpostTexts.LevelOf(core)}"
            : GetText("outpost_upgrade_label", OutpostTexts.KindOf(core), core.Level + 1);
        stats.Fill(statsPanel, statTemplate, core.IsHarvestOutpost() ? CompareHarvest(core, next) : CompareRoom(core, next),
            (row, line) => row.Init(line.Name, line.Value));
        // Rows appear only for currency costs above zero. The check below is given the whole
        // level, not just what is listed here.
        costs.Fill(resourcesPanel, currencyCostComponent,
            next?.costs.Where(cost => cost.IsCurrency() && cost.Quantity > 0) ?? [], (row, cost) => row.SetCost(cost));

        // At most one button shows: the plain one when the costs can be met, the premium one when
        // they cannot. At the highest level or during demolition next is null and both are hidden.
        bool canPay = next != null && SharedUpgradeUtils.ValidateCosts(Player.GetCurrentPlayer(), next, fireEvents: false);
        upgradeButton.Object.SetActive(canPay);
        buyAndUpgradeButton.Object.SetActive(next != null && !canPay);
        bool canBuy = SharedUpgradeUtils.ValidatePremiumCosts(Player.GetCurrentPlayer(), GetPremiumCost(), fireEvents: false);
        buyAndUpgradeButton.Show(canBuy, GetText("upgrade_text"), GetPremiumCost());
    }

    /// <summary>
    /// A null after means that there is nothing to compare with, so the present value stands alone
    /// without the arrow.
    /// </summary>
    private static string Compare(long before, long? after) => after == null
        ? TextUtils.DisplayShortenedValue(before)
        : $"{TextUtils.DisplayShortenedValue(before)} > {TextUtils.ColorTag(TextUtils.DisplayShortenedValue(after.Value), TextUtils.successHex)}";

    private IEnumerable<(string Name, string Value)> CompareHarvest(Structure core, StructureLevel? next)
    {
        StructureLevel? current = core.GetCurrentLevel();
        // What raises the income of an ally is not known here.
        Func<StructureLevel?, long> count = IsOwn ? OutpostTexts.GetOwnIncomePerHour : OutpostTexts.GetIncomePerHour;
        // The null test belongs here, because count also takes a null level and would return a
        // number for it, which Compare would show as a next value.
        yield return (GetText("neutronium_production_text"), Compare(count(current), next == null ? null : count(next)));
        yield return (GetText("neutronium_capacity_text"), Compare(OutpostTexts.GetLimit(current),
            next == null ? null : OutpostTexts.GetLimit(next)));
    }

    private IEnumerable<(string Name, string Value)> CompareRoom(Structure core, StructureLevel? next)
    {
        // The owner's bonus is the same at every level; that of an ally is not known here.
        int current = core.GetUnitCapacity(IsOwn ? Player.GetCurrentPlayer() : null);
        // What the capacity has beyond the level's own room is carried over to the next level.
        // With 1200 in all and 1000 from the level, the bonus is 200, so a next level of 1500
        // shows 1700. Without a next level the sum stays null.
        int bonus = current - (core.GetCurrentLevel()?.UnitCapacity ?? 0);
        yield return (GetText("troop_capacity_text"), Compare(current, next?.UnitCapacity + bonus));
    }

    private void OnUpgradeClick()
    {
        if (Outpost is not { } core)
            return;
        if (IsOwn)
            UpgradeOwn(core);
        else
            UpgradeAllys(core, realmCity!.player.UniqueId);
    }

    private void OnBuyAndUpgradeClick()
    {
        // Remembered before the warning opens. If somebody raises the outpost from 4 to 5 while
        // the player is still reading, Agree finds another level and spends nothing.
        int? level = Outpost?.Level;
        PremiumPurchaseWarning.ShowPremiumPurchasingWarning(Agree, GetPremiumCost);

        // The player has agreed to the price of this level.
        void Agree()
        {
            if (Outpost?.Level == level)
                OnUpgradeClick();
        }
    }

    /// <summary>The window leaves with the new level, before the server has answered.</summary>
    private void UpgradeOwn(Structure core)
    {
        var task = new UpgradeStructureTask(core, instantUpgrade: true, ActionLocation.Encampment, skipTime: false, timeRemaining: -1);
        // The text is put together when the event comes, so it names the level that the core has
        // by then, not the one at the click.
        task.RequestReceivedEvent.Add((_, _) => GenericToastPanel.ShowToast(
            GetText("outpost_upgrade_header"), $"{OutpostTexts.KindOf(core)} - {StructureTexts.LevelOf(core)}",
            ToastStyle.Neutral, isActionResponse: true));
        this.Try(task);
    }

    private void UpgradeAllys(Structure core, long owner)
    {
        var task = new UpgradeAllyStructureTask(core, owner, ActionLocation.Encampment);
        // Both buttons lead here, so the visible one must be the one pressed. UpdatePanelData
        // never shows the two together.
        Button pressed = upgradeButton.Object.ActiveSelf ? upgradeButton : buyAndUpgradeButton.Button;
        request.Ask(task, pressed, upgradeSpinner, onSuccess: Refresh, onFailure: _ => Refresh(), Errors.All);

        void Refresh()
        {
            UpdatePanelData();
            // The ally's window may lie beneath this one and show the old level; when it is not
            // there, nothing more is to be done.
            UIController.Window<ViewOutpost>()?.RefreshData();
        }
    }
}
