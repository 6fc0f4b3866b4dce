/*
 * Lets the player choose how many items to give for one help request and sends them as a task.
 * SetDonateItemInfo stores the request and fills the window; ShowLimit runs again on alliance
 * events and item changes to renew the limit. A null assist means that nothing is left to answer,
 * and both ShowLimit and the send button then do nothing.
 */
namespace Solvane.Game.Alliances;

/// <summary>How many items the player sends to an ally who has asked for them.</summary>
[LanguageKeys]
public sealed class AllianceAssistAlliesPanel : WindowPanel
{
    private const string DonateLimitText = "alliance_donate_item_limit";
    private const string Answered = "help_request_closed";

    [Wired] private Label itemName = null!;
    [Wired] private Label playerNameText = null!;
    [Wired] private Label itemInfoDescription = null!;
    [Wired] private Image itemSprite = null!;
    [Wired] private AmountPicker amount = null!;

    private AllianceHelpRequest? assist;
    private int most;

    public AllianceAssistAlliesPanel()
    {
        this.CloseWithoutAlliance();
        // Others give something as well.
        this.Follow(hub => hub.AllianceEvent, ShowLimit);
        this.WhenItemsChange(ShowLimit);
    }

    public override bool BlockInput => true;

    /// <param name="request">What the ally needs.</param>
    /// <param name="maxDonateAmount">How many one member may give.</param>
    public void SetDonateItemInfo(AllianceHelpRequest request, int maxDonateAmount)
    {
        (assist, most) = (request, maxDonateAmount);
        itemName.Text = LanguageContextHelper.GetItemNameFromMold(assist.TargetSubtype) ?? "";
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetItemSpriteName(assist.TargetSubtype), itemSprite);
        ShowLimit();
        // Comes after ShowLimit, which sets the maximum that this starting amount belongs to.
        amount.Set(1);
    }

    /// <summary>No more than the ally still needs: nothing once they have left.</summary>
    private void ShowLimit()
    {
        if (assist == null || Player.GetCurrentPlayer() is not { NetworkAlliance: { } alliance } player)
            return;
        assist = alliance.GetAllianceHelpById(assist.Id);
        // If one member may give 10 and 45 of 50 have arrived, 5 are left. A request that is gone
        // counts as 0.
        int left = assist == null ? 0 : Math.Min(most, assist.Limit - assist.helpers.Sum(help => help.Quantity));
        if (assist == null || left < 1)
        {
            // Cleared before closing, so a later event stops at the first check and does not show
            // the notice again.
            assist = null;
            CloseAlone();
            Notices.Error(Answered);
            return;
        }

        playerNameText.Text = PlayerTexts.GetName(assist.PlayerName, assist.Player);
        itemInfoDescription.Text = LanguageContext.GetText(DonateLimitText, $"<color=#E75F6F>{left}</color>");
        // The picker is also bound by the player's stock: with 5 left and 3 owned, the text says 5
        // but the picker stops at 3.
        amount.SetMaximum(Math.Min(left, player.Inventory.Quantity(assist.TargetSubtype)));
    }

    private void OnSendButtonClick()
    {
        if (assist == null || !this.Try(new AllianceHelpItemTask(assist, amount.Value)))
            return;
        // Forgotten before leaving, so an event that completes the request does not tell the
        // sender it was already answered. If Try refuses, the request and the window stay.
        assist = null;
        ActivityManager.Back(true);
    }
}
