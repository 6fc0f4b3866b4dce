/*
 * Answers questions about how purchases work on this platform, mostly with fixed values; only the
 * receipt type and the featured check are looked up, from the host platform and the purchase's
 * style.
 */
namespace Solvane.Game.Store;

/// <inheritdoc/>
public sealed class ShopService : IShopService
{
    private static readonly string[] ignored = ["recruit_pack", "reinforcement_pack", "commander_pack"];

    public IReadOnlyList<string> GetIgnoredPurchasesOnPlatform() => ignored;

    public bool RequiresSKUs() => true;

    public string? GetProductPostfix() => null;

    public string GetProductPrefix() => "mf_";

    public string GetReceiptType() => HostPlatform.Current.PlatformWord;

    public bool IsConsumable(string product) => true;

    public bool IsFeatured(Purchase purchase) => PurchaseUtils.IsFeaturedStyle(purchase.GetPurchaseStyle());

    public bool OverwriteHiddenState(string purchaseSubtype) => false;
}
