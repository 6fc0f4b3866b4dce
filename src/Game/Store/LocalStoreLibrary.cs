using System.Globalization;

namespace Solvane.Game.Store;

/// <summary>
/// Stands for the store library of a device: the game server keeps the till, and takes no money. Everything behind it works as with a real
/// one, payments that are still open at the next start included.
/// </summary>
[LanguageKeys]
public sealed class LocalStoreLibrary(Shop shop) : ISamsungLibrary
{
    private const string Title = "local_store_title";
    private const string Message = "local_store_message";

    private static readonly NotificationButtonStyle pay = new("local_store_pay", NotificationBoxButtonColor.Green);

    private ISamsungStoreCallback callback = null!;

    public void Init(ISamsungStoreCallback storeCallback)
    {
        callback = storeCallback;
        // Prices are written as the language does.
        LanguageContext.Instance.ReloadLanguage += (_, _) => GetProductDetails("");
        LogUtils.Log("The platform's store is not part of this build; the game server stands in for it, and nothing costs money.");
    }

    public void SetOperationMode(string mode)
    {
    }

    public void GetProductDetails(string itemIds)
    {
        var prices = new Dictionary<string, int>(StringComparer.Ordinal);
        foreach (Purchase purchase in shop.GetPurchases().Values.Where(one => one.Sku.Length > 0))
            prices.TryAdd(purchase.Sku, purchase.Tier);
        foreach (SaleMold sale in MoldManager.Get()?.GetMolds<SaleMold>() ?? [])
        {
            if (!string.IsNullOrEmpty(sale.sku_overwrite))
                prices.TryAdd(sale.sku_overwrite, sale.tier_overwrite);
        }

        Answer(callback.OnGetProductsDetails, JsonData.NewArray(prices.Select(pair => Describe(pair.Key, pair.Value))));
    }

    /// <summary>
    /// There may be some that were paid for before the game ended. Nobody could be thanked for them before the city is there.
    /// </summary>
    public void GetOwnedList(string itemType) => CoreGameSession.OnPlayerSceneInit(_ =>
    {
        var task = new StoreOwnedTask();
        task.Answered.Add((_, owned) => Answer(callback.OnGetOwnedProducts, JsonData.NewArray((owned ?? []).Select(Describe))));
        task.Execute();
    });

    public void StartPayment(string itemId, string passThroughParam)
    {
        Purchase? purchase = shop.GetPurchase(passThroughParam);
        BattlePass? season =
            purchase?.IsSeasonPass() == true && Player.GetCurrentPlayer() is { } player ? SeasonStanding.Of(player)?.Season : null;
        if (!Ask(LanguageContext.GetServerLanguageEntry(purchase?.Name) ?? itemId, Decide, IsOver))
            Refuse(ResponseCode.ErrorCommon, passThroughParam);

        // The next season's pass is another one, for which nothing has been reached yet.
        bool IsOver() => season?.IsFinished() == true;

        void Decide(bool isPaid)
        {
            if (IsOver())
            {
                PurchasingUtils.TellOver();
                Refuse(ResponseCode.PaymentCancelled, passThroughParam);
                return;
            }

            var task = new StorePayTask(itemId, passThroughParam);
            task.Answered.Add((_, payment) =>
            {
                if (payment == null)
                    Refuse(ResponseCode.ErrorNetworkNotAvailable, passThroughParam);
                else
                    Answer(callback.OnPayment, Describe(payment));
            });
            if (!isPaid || !task.Execute())
                Refuse(isPaid ? ResponseCode.ErrorCommon : ResponseCode.PaymentCancelled, passThroughParam);
        }
    }

    /// <summary>Asks whether the player wants something for nothing. False when there is nobody to ask.</summary>
    /// <param name="name">What it is.</param>
    /// <param name="decided">Takes the answer.</param>
    /// <param name="isOver">Whether it cannot be had any longer, which is a no.</param>
    internal static bool Ask(string name, Action<bool> decided, Func<bool>? isOver = null)
    {
        NotificationBox? box = NotificationBox.Show(
            LanguageContext.GetText(Title), LanguageContext.GetText(Message, name),
            NotificationBoxStyle.Info, NotificationBoxDisplayType.PopupWindow,
            NotificationButtonStyle.DefaultButtonCancel, pay);
        box?.ResultEvent += (_, result) => decided(result == NotificationBoxResult.Ok);
        if (isOver != null)
            box.Until(isOver);
        return box != null;
    }

    /// <summary>The server has noted it already when it delivered.</summary>
    public void ConsumePurchasedItems(string purchaseIds) => Answer(callback.OnConsumePurchasedItems, JsonData.NewArray(
        purchaseIds.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(id => new JsonData { ["mPurchaseId"] = id, ["mStatusCode"] = 0 })));

    private static void Answer(Action<string> hear, JsonData results, ResponseCode code = ResponseCode.Success, string message = "")
    {
        string answer = new JsonData
        {
            ["errorInfo"] = new JsonData { ["errorCode"] = (int)code, ["errorString"] = message, ["extraString"] = "" },
            ["results"] = results,
        }.ToJson();
        MessageQueue.InvokeAction(() => hear(answer));
    }

    private static JsonData Describe(string sku, int tier)
    {
        decimal price = Math.Max(tier - 0.01m, 0.99m);
        // "$4.99" or "4,99 $", as the player's language writes it.
        var dollars = (NumberFormatInfo)CultureInfo.CurrentCulture.NumberFormat.Clone();
        dollars.CurrencySymbol = "$";
        return new JsonData
        {
            ["mItemId"] = sku,
            ["mItemPrice"] = price.ToString("0.00", CultureInfo.InvariantCulture),
            ["mItemPriceString"] = price.ToString("C2", dollars),
            ["mCurrencyCode"] = "USD",
        };
    }

    private static JsonData Describe(StorePayment payment) => new()
    {
        ["mItemId"] = payment.ProductId,
        ["mType"] = "item",
        ["mConsumableYN"] = "Y",
        ["mPurchaseId"] = payment.PurchaseId,
        ["mPassThroughParam"] = payment.PassThrough,
        ["mPurchaseDate"] = CommonTimeUtils.FromUnixTimeSeconds(payment.Time).ToString("u", CultureInfo.InvariantCulture),
    };

    /// <summary>Like every store, it says itself what went wrong.</summary>
    private void Refuse(ResponseCode code, string passThroughParam)
    {
        if (code != ResponseCode.PaymentCancelled)
            Notices.Show(NotificationBoxStyle.Error, "purchase_failed", "purchasing_not_available");
        Answer(callback.OnPayment, new JsonData { ["mPassThroughParam"] = passThroughParam }, code, code.ToString());
    }
}
