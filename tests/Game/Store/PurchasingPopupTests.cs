/*
 * Shows the popup for a failed payment with event arguments that carry no data, presses a button
 * of its box and checks that the support window has taken the box's place.
 */
namespace Solvane.Game.Tests.Store;

public sealed class PurchasingPopupTests
{
    [Theory]
    [InlineData(Error.SaleNotFound)]
    [InlineData(Error.InvalidRequest)]
    public void A_payment_without_goods_leads_to_support(Error error)
    {
        using TestGame game = NewCity.Open();
        new PurchasingPopupHandler().ShowSupportErrorPopup(error, new PurchaseCompleteEventArgs(default, null, null));
        game.Run(0.5f);
        Assert.NotEmpty(game.Text("NotificationBox/messageText"));
        game.Click("NotificationBoxButton[2]/button");
        game.Run(0.5f);
        Assert.True(game.IsShown("SupportPanel"));
        Assert.False(game.IsShown("NotificationBox"));
    }
}
