/*
 * Shows one ally's request for items as a row of text and progress, and opens a popup to donate
 * from. SetAssist creates the requested item before it calls the base method, because both limits
 * are worked out from that item. UpdateAssistProgress redraws the amounts and the send button, and
 * also runs when the player's items change.
 */
namespace Solvane.Game.Alliances;

/// <summary>An ally who needs items. The player can send some of their own.</summary>
[LanguageKeys]
public sealed class ComponentAllianceAssistDonateItemPanel : AbstractComponentAllianceAssist
{
    private const string ComponentRequest = "component_request";
    private const string YouHave = "you_have";
    private const string DonatedUC = "donated_uc";

    [Wired] private Label assistInfoText = null!;
    [Wired] private Label sourcePlayerNameText = null!;
    [Wired] private Label ammountDonated = null!;
    [Wired] private Label youHaveAmount = null!;
    [Wired] private Button sendButton = null!;

    /// <summary>
    /// Null until SetAssist runs; ItemLimit and MaxDonateAmount are 0 for as long.
    /// </summary>
    private Item? requestItem;

    // What the player has asked for may come while they look at what others need.
    public ComponentAllianceAssistDonateItemPanel() => this.WhenItemsChange(UpdateAssistProgress);

    private int Count => Player.GetCurrentPlayer()?.Inventory.Quantity(Assist.TargetSubtype) ?? 0;

    private int ItemLimit => requestItem == null ? 0 : SharedAllianceUtils.GetMaxRequest(requestItem.subtype, requestItem.Rarity);

    private int MaxDonateAmount => requestItem == null ? 0 : SharedAllianceUtils.GetMaxDonate(requestItem);

    public override void SetAssist(AllianceHelpRequest assist)
    {
        requestItem = Item.Create(assist.TargetSubtype, 1);
        assistInfoText.Text = TextUtils.Named(LanguageContext.GetText(ComponentRequest),
            LanguageContextHelper.GetItemNameFromMold(assist.TargetSubtype));
        sourcePlayerNameText.Text = PlayerTexts.GetName(assist.PlayerName, assist.Player);
        base.SetAssist(assist);
    }

    public override void UpdateAssistProgress()
    {
        ShowProgress(GetItemAssistTotal(), ItemLimit);
        ammountDonated.Text = Describe(DonatedUC, GetItemAssistTotal(), ItemLimit);
        youHaveAmount.Text = Describe(YouHave, Count, MaxDonateAmount);
        // With none of the item in hand, or with the row on its way out, there is nothing to send.
        sendButton.Interactable = Count > 0 && !IsLeaving;
        CheckRemove();
    }

    protected override void DisableUI() => sendButton.Interactable = false;

    /// <summary>
    /// For 5 of 20, the text of the key gets a coloured 5/20. The first number goes through
    /// LargeValueFormat, the second is written as it is.
    /// </summary>
    private static string Describe(string key, int amount, int most) =>
        TextUtils.Named(LanguageContext.GetText(key), $"<color=#9AD5FE>{SharedCostUtils.LargeValueFormat(amount)}/{most}</color>");

    private void OnAssistClicked()
    {
        if (Player.GetCurrentPlayer()?.HasAlliance() == true)
        {
            // MaxDonateAmount is worked out when this callback runs, not taken from the row's
            // label.
            UIController.Show<AllianceAssistAlliesPanel>(
                window => window.SetDonateItemInfo(Assist, MaxDonateAmount), PanelType.Popup);
        }
    }
}
