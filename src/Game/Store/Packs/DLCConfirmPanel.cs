namespace Solvane.Game.Store;

/// <summary>A pack goes to one city for good, so whoever claims it is asked whether this is the one.</summary>
[LanguageKeys]
public sealed class DLCConfirmPanel : WindowPanel
{
    private const string DlcConfirmInfo = "dlc_confirm_info";
    private const string ThisCity = "dlc_confirm_this";
    private const string FailureDlcClaim = "failure_dlc_claim";

    [Wired] private Label dlcConfirmInfoText = null!;
    [Wired] private Label currentAccountText = null!;
    [Wired] private Toggle currentAccountToggle = null!;
    [Wired] private Toggle differentAccountToggle = null!;
    [Wired] private Button okButton = null!;
    [Wired] private SceneObject claimSpinner = null!;

    private readonly RequestButton request;
    private Purchase purchase = null!;
    private int steamDLCid;

    public DLCConfirmPanel() => request = new RequestButton(this);

    public override bool BlockInput => true;

    private string Name => LanguageContext.GetServerLanguageEntry(purchase.Name) ?? purchase.subtype;

    /// <param name="pack">What it brings.</param>
    /// <param name="id">Its number in the store that sells it.</param>
    public void Init(Purchase pack, int id)
    {
        (purchase, steamDLCid) = (pack, id);
        dlcConfirmInfoText.Text = LanguageContext.GetText(DlcConfirmInfo, Name);
        currentAccountText.Text = LanguageContext.GetText(ThisCity, PlayerTexts.GetName(Player.GetCurrentPlayer()!));
    }

    protected override void HandleEnabled() => SetCurrentSelection();

    /// <summary>A city without an account may be lost one day, and the pack with it.</summary>
    private void SetCurrentSelection()
    {
        bool isLinked = Player.GetCurrentPlayer()?.HasAccountLinked() == true;
        (isLinked ? currentAccountToggle : differentAccountToggle).IsOn = true;
        (isLinked ? differentAccountToggle : currentAccountToggle).IsOn = false;
    }

    private void OnOkClick()
    {
        if (differentAccountToggle.IsOn)
        {
            UIController.GetUIController()?.OpenAccountSettings();
            return;
        }

        Purchase claimed = purchase;
        var task = new SteamClaimDlcTask(claimed.subtype, steamDLCid);
        task.RequestReceivedEvent.Add((_, _) =>
        {
            // Whoever has left this window meanwhile, or claims another pack in it, reads it later.
            if (!request.IsPending || purchase.subtype != claimed.subtype)
                ActivityQueue.ShowActivityQueued(() => ShopPurchaseCompletePanel.ShowClaimed(claimed));
        });
        if (!request.Run(task, okButton, claimSpinner, ShowClaimed, _ => ShowFailure(), Errors.None))
            ShowFailure();
    }

    /// <summary>The goods come into the inbox, from where the game takes them.</summary>
    private void ShowClaimed()
    {
        CloseAlone();
        ShopPurchaseCompletePanel.ShowClaimed(purchase);
    }

    private void ShowFailure() => Notices.Error(FailureDlcClaim, Name);
}
