/*
 * Takes a new name and tag, checks them and spends a rename item on them; a player without the
 * item gets a buy button in the same place. Both buttons end in OnUseRenameButton, since the buy
 * button checks, buys and then calls it. FindProblem joins the rank, the state of the two inputs
 * as AllianceNameFields knows it, and the alliance's present values into one answer. HandleCreated
 * makes that helper, so it has to run before anything that reads names.
 */
namespace Solvane.Game.Alliances;

/// <summary>Gives the alliance another name, another tag or both. It takes an item, which can be bought here.</summary>
[LanguageKeys]
public sealed class AllianceRenamePanel : AllianceSettingPanel
{
    private const string Unchanged = "alliance_rename_unchanged";

    [Wired] private InputFieldCustomised allianceNameInput = null!;
    [Wired] private InputFieldCustomised allianceTagInput = null!;
    [Wired] private Label currentDetails = null!;
    [Wired] private Label currentRenameItems = null!;
    [Wired] private Button useItemButton = null!;
    [Wired] private SceneObject renameSpinner = null!;
    [Wired] private PriceButton buyItemButton = null!;
    [Wired] private LitePanel nameHint = null!;
    [Wired] private LitePanel tagHint = null!;
    [Wired] private LitePanel renameHint = null!;

    /// <summary>
    /// Shared by use, success and failure: while it is pending, UpdateRenameData keeps the use
    /// button in view.
    /// </summary>
    private readonly RequestButton request;
    private AllianceNameFields names = null!;

    public AllianceRenamePanel()
    {
        request = new RequestButton(this);
        this.WhenItemsChange(UpdateRenameData);
        // Another officer may be quicker.
        this.Follow(hub => hub.AllianceEvent, ShowCurrentDetails);
    }

    /// <summary>
    /// Zero also stands for no player or no such item in the inventory, which brings up the buy
    /// button.
    /// </summary>
    private static int Owned => Player.GetCurrentPlayer()?.Inventory.Get(SharedItemDefines.AllianceRenameItem)?.Quantity ?? 0;

    private static IReadOnlyList<Cost> Price => Item.Create(SharedItemDefines.AllianceRenameItem, 1)?.GetCosts(0) ?? [];

    /// <summary>An empty field keeps what the alliance has.</summary>
    private string NewName => allianceNameInput.Words.Length > 0 ? allianceNameInput.Words : Own?.Name ?? "";

    private string NewTag => allianceTagInput.Words.Length > 0 ? allianceTagInput.Words : Own?.Tag ?? "";

    /// <summary>
    /// Compares after empty fields are filled in. For Wolves [WLF], empty inputs or the same words
    /// typed again count as unchanged; WLV typed as the tag alone does not.
    /// </summary>
    private bool AreFieldsUnchanged => NewName == Own?.Name && NewTag == Own?.Tag;

    /// <summary>What the item costs is paid from there.</summary>
    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    protected override void HandleCreated() =>
        names = new AllianceNameFields(allianceNameInput, nameHint, allianceTagInput, tagHint, UpdateButtonAppearance);

    protected override void HandleEnabled()
    {
        // Typed words are cleared only on opening; the details and the item count below are
        // refreshed each time.
        if (IsOpening)
            names.Reset();
        allianceNameInput.Select();
        ShowCurrentDetails();
        UpdateRenameData();
    }

    /// <summary>
    /// Name and tag are players' own words, so they are escaped before the label shows them.
    /// </summary>
    private void ShowCurrentDetails() => currentDetails.Text = Label.Escape($"{Own?.Name} [{Own?.Tag}]");

    private void UpdateRenameData()
    {
        currentRenameItems.Text = TextUtils.Owned(SharedItemDefines.AllianceRenameItem, Owned);
        // With 0 items left and a request still pending, the use button stays, because the request
        // works with that button and its spinner. The next line shows the buy button exactly when
        // this one is hidden.
        useItemButton.Object.SetActive(Owned > 0 || request.IsPending);
        buyItemButton.Object.SetActive(!useItemButton.Object.ActiveSelf);
        buyItemButton.Show(Price, OnBuyRenameButtonClick);
        UpdateButtonAppearance();
    }

    private void UpdateButtonAppearance() => ButtonUtils.ChangeButtonType(
        names.IsReady & !AreFieldsUnchanged ? ButtonType.PrimaryActive : ButtonType.DisabledActive, useItemButton);

    /// <summary>What is in the way, and beside which control to say so; null when nothing is.</summary>
    private (LitePanel Hint, string Text)? FindProblem() =>
        !MayChange ? (renameHint, RankTooLow)
        : names.Taken ?? names.Refused
        ?? (AreFieldsUnchanged
            ? (renameHint, Unchanged)
            : names.FindMisspelt(SharedAllianceUtils.IsValidName(NewName), SharedAllianceUtils.IsValidTag(NewTag)));

    private bool ValidateButtonProgress()
    {
        if (FindProblem() is not var (hint, text))
            return true;
        hint.Say(LanguageContext.GetText(text));
        return false;
    }

    private void OnUseRenameButton()
    {
        // When Defer returns true this click ends here; it is handed the method itself as the
        // action to take up.
        if (names.Defer(OnUseRenameButton) || !ValidateButtonProgress())
            return;
        var task = new UseAllianceRenameTask(Own, SharedItemDefines.AllianceRenameItem, NewName, NewTag);
        request.Ask(task, useItemButton, renameSpinner, RenameSuccess, _ => RenameFailed(), Errors.All);
    }

    /// <summary>What is bought here is used at once.</summary>
    private void OnBuyRenameButtonClick()
    {
        // Checked before paying, so that no item is bought for a name already known to be
        // unusable.
        if (names.Defer(OnBuyRenameButtonClick) || !ValidateButtonProgress())
            return;
        if (this.Try(new BuyItemTask(SharedItemDefines.AllianceRenameItem, 1, 0, ActionLocation.Alliance, ActionType.Buy)))
            OnUseRenameButton();
    }

    private void RenameSuccess()
    {
        CloseAlone();
        SoundManager.instance?.PlayItemUsePressSFX();
    }

    private void RenameFailed()
    {
        UpdateRenameData();
        SoundManager.instance?.PlayErrorSFX();
    }
}
