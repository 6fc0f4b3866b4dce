namespace Solvane.Game.Alliances;

/// <summary>How many items the player sends to an ally who has asked for them.</summary>
[LanguageKeys]
public sealed class AllianceAssistAlliesPanel : WindowPanel
{
    private const string DonateLimitText = "alliance_donate_item_limit";

    [Wired] private Label itemName = null!;
    [Wired] private Label playerNameText = null!;
    [Wired] private Label itemInfoDescription = null!;
    [Wired] private Image itemSprite = null!;
    [Wired] private AmountPicker amount = null!;

    private ComponentAllianceAssistDonateItemPanel? element;
    private AllianceHelpRequest? assist;

    public AllianceAssistAlliesPanel() => this.CloseWithoutAlliance();

    public override bool BlockInput => true;

    /// <param name="request">What the ally needs.</param>
    /// <param name="amountPlayerHas">How many of them the player could give.</param>
    /// <param name="maxDonateAmount">How many one member may give, and the ally still needs.</param>
    /// <param name="row">The request in its list, which it leaves once it is answered.</param>
    public void SetDonateItemInfo(AllianceHelpRequest request, int amountPlayerHas, int maxDonateAmount, ComponentAllianceAssistDonateItemPanel? row)
    {
        (element, assist) = (row, request);
        itemName.Text = LanguageContextHelper.GetItemNameFromMold(assist.TargetSubtype) ?? "";
        playerNameText.Text = PlayerTexts.GetName(assist.PlayerName, assist.Player);
        itemInfoDescription.Text = LanguageContext.GetText(DonateLimitText, $"<color=#E75F6F>{maxDonateAmount}</color>");
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetItemSpriteName(assist.TargetSubtype), itemSprite);
        amount.SetMaximum(Math.Min(maxDonateAmount, amountPlayerHas));
        amount.Set(1);
    }

    private void OnSendButtonClick()
    {
        if (assist == null || !this.Try(new AllianceHelpItemTask(assist, amount.Value)))
            return;
        ActivityManager.Back(true);
        if (element.IsGone())
            return;
        element.UpdateAssistProgress();
        element.ClearComponent();
    }
}
