namespace Solvane.Packages.Purchasing;

/// <param name="purchase">What was bought.</param>
/// <param name="sale">The offer by which it was; null without one.</param>
public delegate void BuySuccess(Purchase purchase, Sale? sale);

public delegate void BuyFailed(string? subtype, string? reason);

/// <summary>
/// Where everything is bought that costs money, and offers that cost the game's own currencies. It lives for the whole run; whoever listens
/// to it is forgotten when a new session begins.
/// </summary>
public sealed class PurchasingManager
{
    /// <summary>The reason when the server does not sell an offer for the game's own currencies.</summary>
    public const string TaskFailed = "Task failed";

    private IPurchasingHandlerFactory? handlerFactory;
    private IPurchasingHandler? purchasingHandler;
    private bool purchaseInProgress;
    private Shop? shop;

    public event BuySuccess? OnBuySuccess;

    public event BuyFailed? OnBuyFailed;

    public static PurchasingManager Instance { get; } = new();

    /// <summary>Whether goods that were paid for may still arrive, perhaps from before the game was closed.</summary>
    public bool AwaitsGoods => purchasingHandler?.AwaitsGoods == true;

    /// <summary>What the store has taken money for, and the game has not confirmed.</summary>
    public IReadOnlyList<StorePurchase> OpenPayments => purchasingHandler?.OpenPayments ?? [];

    /// <summary>Starts the store as soon as it's known what the game sells.</summary>
    public void Init(IPurchasingHandlerFactory factory, Shop? gameShop)
    {
        (handlerFactory, purchasingHandler, purchaseInProgress) = (factory, null, false);
        shop?.OnShopInitialised.Remove(OnShopInitialised);
        shop = gameShop;
        shop?.OnShopInitialised.Add(OnShopInitialised);
    }

    public BuyResultType Buy(string purchaseSubtype, string? overwriteSku, string purchaseSource, Action? onBuySuccess, Action? onBuyFail)
    {
        if (purchasingHandler != null)
            return purchasingHandler.Buy(purchaseSubtype, overwriteSku, purchaseSource, onBuySuccess, onBuyFail);
        onBuyFail?.Invoke();
        return BuyResultType.Fail;
    }

    public BuyResultType BuyForCosts(Purchase purchase, Sale sale, Action? onBuySuccess, Action? onBuyFail)
    {
        var task = new PurchaseForCostsTask(purchase, sale);
        if (task.ExecuteOnce())
        {
            task.PurchaseResultEvent.Add(OnPurchaseForCostsResult);
            onBuySuccess?.Invoke();
            return BuyResultType.Success;
        }

        LogUtils.LogError($"Failed to buy [sale={sale.subtype}, purchase={purchase.subtype}]");
        onBuyFail?.Invoke();
        return BuyResultType.Fail;
    }

    /// <summary>Finds out what the store asks for a purchase; it may answer at once or later.</summary>
    public void GetPrice(
        Purchase? purchase, Sale? sale, PriceCallback priceFoundCallback,
        Action? priceNotFoundCallback = null, Action? awaitingPriceCallback = null)
    {
        if (purchase == null)
        {
            LogUtils.LogError("Purchase supplied was null.");
            priceNotFoundCallback?.Invoke();
            return;
        }

        purchasingHandler?.GetPlatformPrice(purchase, sale, priceFoundCallback, priceNotFoundCallback, awaitingPriceCallback);
    }

    public bool IsReady() => purchasingHandler?.IsReady() == true;

    /// <summary>While the store's own window is open, the game goes on behind it.</summary>
    public bool IsAnyPurchaseInProgress() => purchaseInProgress;

    public void SetAnyPurchaseInProgress(bool value)
    {
        purchaseInProgress = value;
        if (value && GameClient.GetManager() is GameManager manager)
            manager.GetNetworkHandler().TcpHandler.PacketHandler.SetPaused(false);
    }

    public void ConfirmAllPendingPurchases() => purchasingHandler?.ConfirmAllPendingPurchases();

    public void ClearEvents()
    {
        (OnBuySuccess, OnBuyFailed) = (null, null);
        purchasingHandler?.ClearEvents();
    }

    /// <summary>Whether the server puts what was bought into the inbox, so that the client gives nothing itself.</summary>
    private static bool SupportsPurchaseNotifications() => ServerConfigKeys.PurchaseNotifications.Value;

    private void OnShopInitialised(object? sender, EventArgs? args)
    {
        // The documents may change while the program runs, and what they sell with them.
        if (purchasingHandler != null)
        {
            purchasingHandler.Offer(shop!.ProductSKUs);
            return;
        }

        if (GameClient.GetManager() is GameManager manager)
            manager.OnSessionInitEvent += OnSession;
        var callbacks = new PurchasingHandlerCallbacks(HandleGeneralPurchaseSuccess, OnPurchaseFailed);
        purchasingHandler = handlerFactory!.CreatePurchasingHandler(callbacks, shop!);
        purchasingHandler.Awake();
        if (GameClient.Session is CoreGameSession session)
            Attend(session);
    }

    private void OnSession(CoreGameSession session)
    {
        ClearEvents();
        purchaseInProgress = false;
        Attend(session);
    }

    private void Attend(CoreGameSession session)
    {
        PurchasingTracker.Instance.OnSessionInit();
        session.GetPlayerEvents()?.PlayerPurchaseEvent.Add(OnPlayerPurchaseEvent);
        CoreGameSession.OnPlayerInit(player => purchasingHandler?.OnPlayerInit(player));
    }

    private void OnPurchaseForCostsResult(object? sender, PremiumPurchaseForCostsEventArgs args)
    {
        if (args is { result: PurchaseForCostsResult.Success, purchase: { } purchase })
            Complete(purchase, args.sale, isPaidHere: true);
        else
            OnPurchaseFailed(args.purchase?.subtype, TaskFailed);
    }

    private void HandleGeneralPurchaseSuccess(Purchase purchase, StorePurchase paid)
    {
        Sale? sale = Player.GetCurrentPlayer() is { } player
            ? SharedPurchaseUtils.GetTargetSale(player, purchase, paid.Product.Id, paid.PaidAt)
            : null;
        Complete(purchase, sale, isPaidHere: !SupportsPurchaseNotifications(), paid.PaidAt);
    }

    private void Complete(Purchase purchase, Sale? sale, bool isPaidHere, long? paidAt = null)
    {
        if (Player.GetCurrentPlayer() is not { Controller: { } controller } player)
        {
            LogUtils.LogError("Purchase successful, player null.");
            PurchasingTracker.TrackPurchaseState(purchase.subtype, sale: null, PurchasingState.PurchaseSuccess);
            return;
        }

        if (isPaidHere)
            controller.GrantReward(purchase.Reward, RewardSource.Purchase, 1, sale?.PremiumMultiply ?? 1);
        if (sale != null)
            SharedPurchaseUtils.MarkPurchased(sale, paidAt);
        SetAnyPurchaseInProgress(false);
        TellSuccess(player, purchase, sale);
        PurchasingTracker.TrackPurchaseState(purchase.subtype, sale, PurchasingState.PurchaseSuccess);
    }

    /// <summary>The server tells of a purchase that was made elsewhere.</summary>
    private void OnPlayerPurchaseEvent(object? sender, PlayerPurchaseEventArgs args)
    {
        if (args.purchase is not { } purchase)
            return;
        if (Player.GetCurrentPlayer() is not { } player)
        {
            OnBuySuccess?.Invoke(purchase, null);
            return;
        }

        Sale? sale = EndProgress(player, purchase.subtype);
        if (sale != null)
            SharedPurchaseUtils.MarkPurchased(sale);
        if (!SupportsPurchaseNotifications())
            player.Controller?.GrantReward(purchase.Reward, RewardSource.Purchase, 1, sale?.PremiumMultiply ?? 1);
        TellSuccess(player, purchase, sale);
    }

    /// <summary>What the purchase opens beside its goods is still closed when it is told, so that its window can name it.</summary>
    private void TellSuccess(Player player, Purchase purchase, Sale? sale)
    {
        Guarded.Run(() => OnBuySuccess?.Invoke(purchase, sale));
        SharedPurchaseUtils.OpenHighSpin(player, purchase);
    }

    private void OnPurchaseFailed(string? purchaseSubtype, string? reason)
    {
        if (string.IsNullOrEmpty(reason))
            LogUtils.LogError("PurchasingManager: OnBuyFailed");
        else
            LogUtils.LogWarning("PurchasingManager: OnBuyFailed - " + reason);
        Sale? sale = Player.GetCurrentPlayer() is { } player ? EndProgress(player, purchaseSubtype) : null;
        OnBuyFailed?.Invoke(purchaseSubtype, reason);
        PurchasingTracker.TrackPurchaseState(purchaseSubtype, sale, PurchasingState.PurchaseFailed);
    }

    /// <summary>The offers of that purchase can be bought again. The last one that was being bought is the answer.</summary>
    private Sale? EndProgress(Player player, string? purchaseSubtype)
    {
        Sale? last = null;
        foreach (Sale sale in player.GetSalesByPurchaseSubtype(purchaseSubtype).Where(one => one.IsPurchaseInProgress()))
            (last = sale).SetPurchaseInProgress(false);
        SetAnyPurchaseInProgress(false);
        return last;
    }
}
