namespace Solvane.Game.Marches;

/// <summary>The global network: who of the alliance gets something, and then how much of what. A dropship brings it.</summary>
public sealed class TradePanel : WindowPanel
{
    private const int AllyStep = 0;
    private const int ResourceStep = 1;

    [Wired] private UIRect noAlliancePanel = null!;
    [Wired] private UIRect noDropshipsPanel = null!;
    [Wired] private UIRect steps = null!;
    [Wired] private TabSet headers = null!;
    [Wired] private GlobalNetworkSelectAllyPanel selectAllyPanel = null!;
    [Wired] private GlobalNetworkSelectResourcesPanel selectResourcesPanel = null!;

    public TradePanel()
    {
        this.WhenMembershipChanges(Begin);
        // A dropship has come home for which the player was waiting.
        this.Follow(hub => hub.MarchEvent, () =>
        {
            if (noDropshipsPanel.Object.ActiveSelf)
                Begin();
        });
        this.CloseWithLast(StructureType.GlobalNetwork);
    }

    public override bool BlockInput => true;

    private static bool HasDropship => Player.GetCurrentPlayer() is { } player && SharedMarchUtils.NumberOfCarriersAvailable(player) >= 1;

    protected override void HandleCreated() => selectAllyPanel.SelectedLeft.Add(ChooseAlly);

    /// <summary>Each time it is opened, the player begins anew. Whoever comes back from the next step goes on.</summary>
    protected override void HandleEnabled()
    {
        if (IsOpening || !steps.Object.ActiveSelf || !HasDropship || Player.GetCurrentPlayer()?.HasAlliance() != true)
            Begin();
    }

    private void Begin()
    {
        Player? player = Player.GetCurrentPlayer();
        bool hasAlliance = player?.HasAlliance() == true;
        noAlliancePanel.Object.SetActive(!hasAlliance);
        noDropshipsPanel.Object.SetActive(hasAlliance && !HasDropship);
        steps.Object.SetActive(hasAlliance && HasDropship);
        if (!steps.Object.ActiveSelf)
            return;
        selectAllyPanel.Init(player!.GetAllianceUid());
        selectResourcesPanel.Init(null);
        ChooseAlly();
    }

    private void ChooseAlly()
    {
        Open(AllyStep);
        headers.Tabs[ResourceStep].SetTabState(TabState.Disabled);
    }

    private void Open(int step)
    {
        headers.Select(step);
        OnHeaderClick(step);
    }

    /// <summary>What is loaded stays, whoever gets it.</summary>
    private void OnHeaderClick(int step)
    {
        selectAllyPanel.Object.SetActive(step == AllyStep);
        selectResourcesPanel.Object.SetActive(step == ResourceStep);
        if (step != ResourceStep)
            return;
        selectResourcesPanel.SetTradingPartner(selectAllyPanel.Selected);
        // The list of members does not tell where they live by now.
        if (selectAllyPanel.Selected is { } ally)
            Player.GetContainer(ally.UniqueId)?.ForcePlayerLookup();
    }

    private void OnNextClick()
    {
        if (selectAllyPanel.Selected is not { } ally || !IsInReach(ally))
            return;
        headers.Tabs[ResourceStep].SetTabState(TabState.EnabledUnselected);
        Open(ResourceStep);
    }

    private void OnContinueButtonClick()
    {
        if (selectAllyPanel.Selected is not { } ally)
            Notices.Show(NotificationBoxStyle.Attention, "trade_choose_target_title", "trade_choose_target");
        else if (IsLoaded() && Player.GetContainer(ally.UniqueId) is { } known)
            selectResourcesPanel.AwaitLatest(known.Player, ActivityManager.WhileHere<Player?>(found => Send(found ?? ally)));
    }

    /// <summary>Whoever is away since their region has closed stays with the alliance, and has not moved to the next one yet.</summary>
    private bool IsInReach(Player ally)
    {
        if (!AllyActions.IsElsewhere(ally))
            return true;
        ChooseAlly();
        FrameNotes.Of(this)?.Show("", LanguageContext.GetText(AllyActions.OtherRealm));
        return false;
    }

    private bool IsLoaded()
    {
        if (selectResourcesPanel.GetLoadedResourceValue() >= 1)
            return true;
        Notices.Show(NotificationBoxStyle.Attention, "trade_add_currency_title", "trade_add_currency");
        return false;
    }

    private void Send(Player ally)
    {
        // The player may have taken everything back while the ally was looked up, or raiders may have taken it.
        if (!IsLoaded() || !IsInReach(ally))
            return;
        if (ally.GetHome() is not { } home)
        {
            LogUtils.LogWarning("Failed to lookupPlayer");
            return;
        }

        var march = new StagingMarch(ally, new RealmVector(home.X, home.Y), MarchIntent.Delivery, rally: null);
        march.SetTarget(home);
        march.SetOrigin(Player.GetCurrentHome());
        if (march.CreateMarch() is not { } created)
            return;
        selectResourcesPanel.Load(created);
        MarchSteps.ChooseDropship(march);
    }

    private void OnViewAlliancesClick() => ActivityQueue.CloseAnd(AllianceRecommendedPanel.OnAllianceButtonClick);

    private void OnBoostDeploymentsClick()
    {
        if (Player.GetCurrentHome() is { } home)
            MapJump.To(home, () => UIController.Window<DeploymentPanel>()?.Open());
    }
}
