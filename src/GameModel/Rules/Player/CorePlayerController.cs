using Solvane.GameModel.Tutorials;

namespace Solvane.GameModel.Rules;

/// <summary>
/// Applies what happens to the signed-in player, and keeps the parts that make time pass for it. Some of them start with the player,
/// the others once the game scene stands.
/// </summary>
public partial class CorePlayerController : IAbstractPlayerController, IDisposable
{
    private readonly IResourceGenerator[] generators =
        [new CityHealthRegenerator(), new TerritoryNodeHealthRegenerator(), new HeroEnergyRegenerator(), new ResourceAndUpkeepGenerator()];

    private readonly MissionController missionController = new();
    private readonly TrialController trialController = new();
    private readonly PlayerRewardController purchasableRewardController = new();
    private readonly SupplyShopController supplyShopController = new();
    private readonly ObjectiveEventListener objectiveEventListener = new();
    private readonly InventoryItemHandler inventoryItemHandler = new();
    private readonly PlayerNotificationCache notificationCache = new();
    private ITutorialController? tutorialController;
    private ISlotController? slotController;
    private LiteAction? currentLiteAction;
    private IGameSession? session;
    private Player? player;
    private bool disposed;

    public void Attach(Player newPlayer)
    {
        player = newPlayer;
        session = GameClient.Session;
        foreach (IResourceGenerator generator in generators)
            session?.GetResourceProducer()?.AddGenerator(generator);
        session?.SceneInitEvent.Add(SceneInit);
        // From now on the changes of a currency are told once a frame.
        player.CurrencySet.SetEventBuffer(new CurrencySetEventBuffer());
        notificationCache.Attach(player);
        objectiveEventListener.Attach(player);
        AddMissingTrials(player);
        player.BuffManager.Init();
        OnAttach(player);
        tutorialController?.Attach(player);
        LogInSaleController?.Attach(player);
    }

    /// <summary>Lets go of the player. The generators stay: they look for the current player each minute.</summary>
    public void Detach()
    {
        if (player == null)
            return;
        foreach (IController part in (IController[])
            [missionController, trialController, purchasableRewardController,
                supplyShopController, inventoryItemHandler, notificationCache])
            part.Detach();
        tutorialController?.Detach();
        LogInSaleController?.Detach();
        session?.SceneInitEvent.Remove(SceneInit);
        objectiveEventListener.Detach();
        OnDetach();
        SharedPlayerUtils.GetServiceNoErrors<IPushService>()?.GetPushNotificationManager()?.OnSessionEnd();
        (player, session, slotController, currentLiteAction) = (null, null, null, null);
    }

    public void Dispose()
    {
        if (disposed)
            return;
        Detach();
        disposed = true;
    }

    public ISlotController? GetSlotController() => slotController;

    public SupplyShopController GetSupplyShopController() => supplyShopController;

    public MissionController GetMissionController() => missionController;

    public InventoryItemHandler GetInventoryItemHandler() => inventoryItemHandler;

    public PlayerNotificationCache GetNotificationCache() => notificationCache;

    /// <summary>Set before the player is attached, where sales are offered to whoever signs in.</summary>
    public AbstractLogInSaleController? LogInSaleController { get; init; }

    public ITutorialController? GetTutorialController() => tutorialController;

    public void SetTutorialController(ITutorialController? controller) => tutorialController = controller;

    /// <summary>Null when none runs.</summary>
    public static LiteAction? GetLiteActionInProgress() =>
        Player.GetCurrentPlayer()?.Controller?.currentLiteAction is { IsInProgress: true } action ? action : null;

    public static bool HasLiteActionInProgress() => GetLiteActionInProgress() != null;

    /// <summary>Begins one in place of the one that runs.</summary>
    public LiteAction BeginLiteAction()
    {
        LiteAction? former = currentLiteAction;
        currentLiteAction = new LiteAction();
        // Listeners to the end of the former one already see that another one runs.
        former?.Cancel();
        return currentLiteAction;
    }

    /// <summary>New missions are here.</summary>
    public void RefreshMissions() => missionController.Refresh();

    /// <summary>Sums the player's power up anew.</summary>
    public void CalculatePower(PowerChangeSource source)
    {
        if (player != null)
            player.SetPower(CalculatePowerFromPlayer(player), source);
    }

    public static long CalculatePowerFromPlayer(Player player) =>
        player.cities.GetCurrentPower()
        + player.research.GetCurrentPower()
        + player.marches.GetCurrentPower()
        + player.objectives.GetCurrentPower()
        + player.tempObjectives.GetCurrentPower()
        + player.marchCarriers.GetCurrentPower()
        + player.NetworkCapturedHeroes.GetCurrentPower()
        + player.stationedUnits.GetCurrentPower()
        + player.reinforcedUnits.GetCurrentPower()
        // The troops of the player's own rally are counted with its room or its march.
        + (player.NetworkRalliedUnits?.FindAll(one => one.Player != player.UniqueId)).GetCurrentPower();

    /// <summary>The city scene's plots.</summary>
    protected virtual ISlotController? InitSlotController() => null;

    protected virtual void OnAttach(Player newPlayer)
    {
    }

    protected virtual void OnSceneInit(object? sender, EventArgs? e)
    {
    }

    protected virtual void OnDetach()
    {
    }

    // Every daily trial counts from the start, also those that the server has not told of yet.
    private static void AddMissingTrials(Player player)
    {
        if (MoldManager.Get()?.GetMolds<TrialMold>() is not { } molds)
        {
            LogUtils.LogError("Missing trial molds");
            return;
        }
        foreach (TrialMold mold in molds.Where(one => !one.alliance))
        {
            if (player.dailyTrials.Get(mold.subtype) is { } begun)
            {
                // The design may have changed its mind since the player was stored.
                begun.ResetProgress = mold.reset_progress;
                continue;
            }

            var trial = (Trial)mold;
            trial.Progress = 0;
            player.dailyTrials.Add(trial);
        }
    }

    private void SceneInit(object? sender, EventArgs? e)
    {
        if (player == null)
        {
            LogUtils.LogError("Player not attached");
            return;
        }
        slotController = InitSlotController();
        Guarded.Each(player.cities, city => city.SceneInit());
        Guarded.Each(player.research, research => research.Resume());
        Guarded.Each(player.marches, march => march.Resume());
        Guarded.Each(player.missions, mission => mission.Resume());
        CalculatePower(PowerChangeSource.Init);

        missionController.Attach(player);
        trialController.Attach(player);
        purchasableRewardController.Attach(player);
        inventoryItemHandler.Attach(player);
        if (player.SupplyShop != null)
            supplyShopController.Attach(player);
        SharedPlayerUtils.GetServiceNoErrors<IPushService>()?.GetPushNotificationManager()?.OnPlayerAvailable();
        OnSceneInit(sender, e);
        if (session is { IsDisposed: false })
            session.OnPlayerInitialised();
    }
}
