using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>The base of the windows that raise a dropship: what the next level costs and needs, and the buttons that pay for it.</summary>
public abstract class DropshipUpgradeWindow : WindowPanel
{
    [Wired] private CurrencyRequirementPanel currencyCostComponent = null!;
    [Wired] private RequirementPanel requirementTemplate = null!;
    [Wired] private UIRect resourcesPanel = null!;
    [Wired] private UIRect complexRequirementPanel = null!;
    [Wired] private Button upgradeButton = null!;
    [Wired] private InstantButton buyAndUpgradeButton = null!;

    private readonly RowList<CurrencyRequirementPanel, Cost> currencies = new();
    private readonly RowList<RequirementPanel, Action<RequirementPanel>> needs = new();

    protected DropshipUpgradeWindow()
    {
        this.WhenMoneyChanges(ShowTarget);
        this.WhenRequirementsChange(ShowTarget);
    }

    /// <summary>The player's dropship.</summary>
    protected Carrier? Carrier { get; set; }

    /// <summary>What it is about to become: one of the chosen class, at the level that it has now.</summary>
    protected Carrier? Target { get; set; }

    private CarrierLevel? NextLevel => Target?.GetNextLevel();

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>Lists costs and requirements anew, and offers what can be paid.</summary>
    protected void ShowTarget()
    {
        if (NextLevel is not { } next || Player.GetCurrentPlayer() is not { } player)
            return;
        bool isAllowed = next.HasRequirements(player);
        currencies.Fill(resourcesPanel, currencyCostComponent,
            next.costs.Where(cost => cost.IsCurrency() && cost.Quantity > 0), (row, cost) => row.SetCost(cost));
        IEnumerable<Action<RequirementPanel>> items = next.costs.Where(cost => !cost.IsCurrency())
            .Select(cost => (Action<RequirementPanel>)(row => row.SetItemCost(cost)));
        IEnumerable<Action<RequirementPanel>> missing = next.requirements.Where(_ => !isAllowed)
            .Select(requirement => (Action<RequirementPanel>)(row => row.SetRequirement(requirement, player.GetHome()!)));
        needs.Fill(complexRequirementPanel, requirementTemplate, items.Concat(missing), (row, fill) => fill(row));

        bool canPay = SharedUpgradeUtils.ValidateCosts(player, next.costs, fireEvents: false);
        long price = SharedUpgradeUtils.GetPremiumCurrencyUpgradeCost(next);
        upgradeButton.Object.SetActive(canPay);
        ButtonUtils.ChangeButtonType(isAllowed ? ButtonType.PrimaryActive : ButtonType.Disabled, upgradeButton);
        buyAndUpgradeButton.Object.SetActive(!canPay);
        bool canBuy = isAllowed && SharedUpgradeUtils.ValidatePremiumCosts(player, price, fireEvents: false);
        buyAndUpgradeButton.Show(canBuy, GetText("dropship_upgrade"), price);
    }

    /// <summary>The dropship has its new level.</summary>
    protected virtual void HandleUpgraded()
    {
    }

    private void OnUpgradeClick() => Upgrade(usePremium: false);

    private void OnBuyAndUpgradeClick() => Upgrade(usePremium: true);

    private void Upgrade(bool usePremium)
    {
        if (Carrier is not { } carrier)
            return;
        var task = new CarrierUpgradeTask(carrier, Target, usePremium);
        if (!this.Try(task))
            return;
        // The same button means the next level from now on.
        Input.NoteRenewed(upgradeButton.Object);
        string message = GetText("dropship_toast_info", GetServerLanguageEntry(carrier.Name), carrier.Level + 1);
        task.WhenAgreed(() =>
            GenericToastPanel.ShowToast(GetText("dropship_toast_header"), message, ToastStyle.Neutral, isActionResponse: true));
        HandleUpgraded();
    }
}
