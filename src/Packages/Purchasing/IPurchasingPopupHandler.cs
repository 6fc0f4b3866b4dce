namespace Solvane.Packages.Purchasing;

/// <summary>Tells the player what becomes of a payment.</summary>
public interface IPurchasingPopupHandler
{
    /// <summary>The store has the money, and the server has been asked for the goods.</summary>
    void ShowPending();

    /// <summary>There will be no goods for it yet.</summary>
    void ShowSupportErrorPopup(Error error, PurchasingEventArgs purchase);
}
