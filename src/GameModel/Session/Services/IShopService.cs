namespace Solvane.GameModel.Session;

/// <summary>How this platform's store sells the game's purchases.</summary>
public interface IShopService
{
    IReadOnlyList<string> GetIgnoredPurchasesOnPlatform();

    bool RequiresSKUs();

    string? GetProductPostfix();

    string GetProductPrefix();

    string GetReceiptType();

    bool IsConsumable(string product);

    bool IsFeatured(Purchase purchase);

    /// <summary>Whether a purchase shows although its document hides it.</summary>
    bool OverwriteHiddenState(string purchaseSubtype);
}
