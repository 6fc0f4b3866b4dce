namespace Solvane.Packages.Purchasing;

/// <summary>What kind of receipts the server gets.</summary>
public static class PurchasePlatformUtils
{
    public static bool IsAndroid() => GameManager.Current?.GetGameInformationProvider()?.GetPlatform() == "android";

    /// <summary>Receipts are made up for a test.</summary>
    public static bool IsEditor() => SharedPlayerUtils.GetServiceNoErrors<IShopService>()?.GetReceiptType() == WireWords.TestReceipt;
}
