namespace Solvane.Game.CityPanels;

/// <summary>
/// What is about to begin: how long it takes, what it needs, costs and brings, with a button to begin and one to have it at once.
/// The rules are its controller's.
/// </summary>
public sealed class BaseConfirmPanel : WindowPanel, ISlotPanel, IReusedPanel
{
    [Wired] private Label windowTitle = null!;
    [Wired] private Label timerText = null!;
    [Wired] private Image selectedItemImage = null!;
    [Wired] private Label descriptionText = null!;
    [Wired] private Button levelsButton = null!;
    [Wired] private UIRect requirementsNotMetImage = null!;
    [Wired] public Button confirmButton = null!;
    [Wired] private InstantButton confirmInstant = null!;
    [Wired] private Button assistButton = null!;
    [Wired] private Label confirmText = null!;
    [Wired] private CurrencyRequirementPanel currencyCostComponent = null!;
    [Wired] private RequirementPanel complexRequirementTemplate = null!;
    [Wired] private RewardItemPanel rewardItemComponent = null!;
    [Wired] private UIRect requirementPanel = null!;
    [Wired] private UIRect rewardItemPanel = null!;
    [Wired] private ScrollView requirementsScrollView = null!;
    [Wired] private ScrollView rewardsScrollView = null!;

    private readonly RowList<CurrencyRequirementPanel, Cost> currencyRows = new();
    private readonly RowList<RequirementPanel, GameData> requirementRows = new();
    private readonly RowList<RewardItemPanel, LevelGain> rewardRows = new();
    private bool hidden;

    public BaseConfirmPanel()
    {
        this.TellTutorials();
        this.WhenBonusesChange(CountAgain);
        this.WhenMoneyChanges(CountAgain);
        this.CloseWithStructure(() => (Controller as BuildConfirmController)?.Structure, endsAtTop: true);
    }

    public Button confirmInstantButton => confirmInstant.Button;

    /// <summary>Fills this window; the former one lets go of it.</summary>
    public IConfirmPanelController? Controller
    {
        get;
        set
        {
            field?.Detach();
            field = value;
            hidden = false;
            value?.Attach(this);
        }
    }

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>Prepares to upgrade what stands on a plot.</summary>
    public void SetSlot(City city, SlotInstance slot)
    {
        if (UIController.Part<BuildConfirmController>() is not { } controller || city.GetStructureBySlot(slot) is not { } structure)
            return;
        Controller = controller;
        controller.InitUpgrade(city, structure, slot);
    }

    /// <summary>Prepares to begin the next level of a research at home; false without one.</summary>
    public bool SetResearch(string subtype)
    {
        if (UIController.Part<ResearchConfirmController>() is not { } controller || Player.GetCurrentHome() is not { } home)
            return false;
        Controller = controller;
        controller.InitResearch(home, subtype);
        return true;
    }

    /// <summary>Says what this is about.</summary>
    public void Describe(string title, string description, Sprite? picture)
    {
        // The next level, when this one was finished before the player's eyes.
        if (Object.ActiveInHierarchy && windowTitle.Text != title)
            Input.NoteRenewed(Object);
        (windowTitle.Text, descriptionText.Text, selectedItemImage.Sprite) = (title, description, picture);
    }

    /// <param name="hasLevels">Whether a table can tell more of the levels.</param>
    public void ShowLevels(bool hasLevels) => levelsButton.Object.SetActive(hasLevels);

    public void ShowTime(string time) => timerText.Text = time;

    public void ShowConfirm(ButtonType look, string text)
    {
        ButtonUtils.ChangeButtonType(look, confirmButton);
        confirmText.Text = text;
        ShowAssist(false);
    }

    /// <summary>Offers to ask the alliance for help in place of the normal button.</summary>
    public void ShowAssist(bool shown)
    {
        assistButton.Object.SetActive(shown);
        confirmButton.Object.SetActive(!shown);
    }

    /// <inheritdoc cref="InstantButton.Show"/>
    public void ShowInstant(bool canBuy, string text, long? price)
    {
        confirmInstant.Show(canBuy, text, price);
        // One grey button is enough to say that neither way is open.
        confirmInstant.Object.SetActive(canBuy || text != confirmText.Text);
    }

    /// <summary>Lists currencies, items and what must stand or be known; what is missing is red, and comes before what is there.</summary>
    public void PopulateRequirements(City city, IReadOnlyList<Requirement> requirements, IReadOnlyList<Cost> costs)
    {
        List<Cost> sorted = [.. costs.Where(cost => cost.Quantity > 0)];
        sorted.Sort(SharedCostUtils.CompareCurrencyBySubtype);
        GameData[] needs = [.. sorted.Where(cost => cost.IsItem()), .. requirements];
        bool hasAllElse = Array.TrueForAll(needs, IsMet);
        currencyRows.Fill(
            requirementPanel, currencyCostComponent, sorted.Where(cost => cost.IsCurrency()), (row, cost) => row.SetCost(cost, hasAllElse));
        requirementRows.Fill(requirementPanel, complexRequirementTemplate, needs.OrderBy(IsMet), (row, need) =>
        {
            if (need is Cost cost)
                row.SetItemCost(cost);
            else
                row.SetRequirement((Requirement)need, city);
        });
        requirementsNotMetImage.Object.SetActive(!hasAllElse);
        requirementsScrollView.VerticalNormalizedPosition = 1;

        bool IsMet(GameData need) => need is Cost cost
            ? SharedCostUtils.CanAffordCost(cost)
            : ((Requirement)need).CheckRequirementMet(city.Owner, city);
    }

    public void PopulateRewards(IEnumerable<LevelGain> gains)
    {
        rewardRows.Fill(rewardItemPanel, rewardItemComponent, gains, (row, gain) => row.Init(gain.SpriteName, gain.Text, gain.Details));
        rewardsScrollView.VerticalNormalizedPosition = 1;
    }

    Action IReusedPanel.KeepSubject()
    {
        (IConfirmPanelController? shown, Action? fill) = (Controller, Controller?.KeepSubject());
        return () =>
        {
            Controller = shown;
            fill?.Invoke();
        };
    }

    protected override void HandleEnabled()
    {
        if (Controller == null || !hidden)
            return;
        hidden = false;
        Controller.RefreshUI();
    }

    protected override void HandleDisabled() => hidden = Controller != null;

    /// <summary>The player goes on reading where they are.</summary>
    private void CountAgain()
    {
        (Vector2 needs, Vector2 gains) = (requirementsScrollView.Content.AnchoredPosition, rewardsScrollView.Content.AnchoredPosition);
        Controller?.RefreshUI();
        requirementsScrollView.ScrollTowards(needs);
        rewardsScrollView.ScrollTowards(gains);
    }

    private void OnConfirmClick()
    {
        CorePlayerEvents.FireTutorialEvent(new TutorialEventClickArgs(confirmButton));
        Controller?.OnConfirmClick();
    }

    private void OnConfirmInstantClick()
    {
        if (UIController.IsTutorialInProgress())
            CorePlayerEvents.FireTutorialEvent(new TutorialEventClickArgs(confirmInstant.Button));
        Controller?.OnConfirmInstantClick();
    }

    private void OnAssistClick() => Controller?.OnAssistClick();

    private void ShowExtendedInfoPopup() => Controller?.ShowExtendedInfoPopup();
}
