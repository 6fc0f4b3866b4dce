/*
 * Lets the player type a new name and spend a rename item on it, or buy that item first when none
 * is owned. HandleEnabled writes the texts, then UpdateRenameData reads the inventory and shows
 * the button to use or the one to buy. Both clicks pass the same gate: name.Defer first, then
 * ValidateButtonProgress, which writes a problem into the hint. A purchase only refreshes the
 * panel; the name changes through PlayerRenameTask, which ends in RenameSuccess or RenameFailed.
 */
namespace Solvane.Game.Profile;

/// <summary>Gives the player a new name. It takes an item, which can be bought here.</summary>
[LanguageKeys]
public sealed class PlayerRenamePanel : WindowPanel
{
    private const string Rename = "player_rename_rename";
    private const string FirstName = "player_rename_first";
    private const string FirstNameIsFree = "player_rename_first_free";
    private const string NewNameCosts = "player_rename_costs";
    private const string CurrentName = "player_rename_current_name";
    private const string NameUnchanged = "player_rename_unchanged";
    private const string NameTaken = "player_name_taken_error";
    private const string NameRefused = "swear_filter_failure_error";
    private const string NameInvalid = "player_rename_invalid";

    [Wired] private Label panelHeaderText = null!;
    [Wired] private Label playerCurrentName = null!;
    [Wired] private InputFieldCustomised playerNameInput = null!;
    [Wired] private Label currentRenameItems = null!;
    [Wired] private Button useItemRenameButton = null!;
    [Wired] private SceneObject renameSpinner = null!;
    [Wired] private PriceButton buyItemRenameButton = null!;
    [Wired] private LitePanel hint = null!;
    [Wired] private Label hintText = null!;

    private readonly RequestButton request;
    /// <summary>
    /// Set in HandleCreated, since it wraps the wired input; UpdateButtonAppearance reads it
    /// without a null check, so it must exist before any refresh.
    /// </summary>
    private NameField name = null!;

    public PlayerRenamePanel()
    {
        request = new RequestButton(this);
        // Items can come or go while the panel is open, so such a change recounts them and swaps
        // the buttons.
        this.WhenItemsChange(UpdateRenameData);
    }

    public override bool BlockInput => true;

    /// <summary>What the item costs is paid from there.</summary>
    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    protected override void HandleCreated() =>
        name = new NameField(playerNameInput, text => new PlayerCheckNameTask(text), UpdateButtonAppearance, () => ValidateButtonProgress());

    protected override void HandleEnabled()
    {
        Player player = Player.GetCurrentPlayer()!;
        string current = PlayerTexts.GetName(player);
        bool hasName = SharedPlayerUtils.HasChangedName(player);
        panelHeaderText.Text = hasName ? $"{LanguageContext.GetText(Rename)} {current}" : LanguageContext.GetText(FirstName);
        playerCurrentName.Object.SetActive(hasName);
        playerCurrentName.Text = $"{LanguageContext.GetText(CurrentName)} {TextUtils.ColorTag(current, TextUtils.mainHex)}";
        // What was typed is cleared only while the panel opens; when it is enabled at another
        // time, the text stays.
        if (IsOpening)
            playerNameInput.ResetField();
        playerNameInput.Select();
        UpdateRenameData();
    }

    private void UpdateRenameData()
    {
        Item? owned = Player.GetCurrentPlayer()!.Inventory.Get(SharedItemDefines.PlayerRenameItem);
        int count = owned?.Quantity ?? 0;
        // Without the item the text speaks of its cost. With 2 items, a player who has renamed
        // before sees the count, and one who never has is told that the first name is free.
        currentRenameItems.Text =
            count == 0 ? LanguageContext.GetText(NewNameCosts)
            : SharedPlayerUtils.HasChangedName(Player.GetCurrentPlayer()!) ? TextUtils.Owned(SharedItemDefines.PlayerRenameItem, count)
            : LanguageContext.GetText(FirstNameIsFree);
        useItemRenameButton.Object.SetActive(count > 0);
        // A price is looked up only at a count of 0, so the two buttons never show together. If no
        // item or costs come back, price stays null and neither is shown.
        IReadOnlyList<Cost>? price = count > 0 ? null : Item.Create(SharedItemDefines.PlayerRenameItem, 1)?.GetCosts(0);
        buyItemRenameButton.Object.SetActive(price != null);
        if (price != null)
            buyItemRenameButton.Show(price, OnBuyRenameButtonClick);
        UpdateButtonAppearance();
    }

    private void UpdateButtonAppearance() =>
        ButtonUtils.ChangeButtonType(name.IsReady ? ButtonType.PrimaryActive : ButtonType.DisabledActive, useItemRenameButton);

    /// <summary>Why the name cannot be taken; null when it can.</summary>
    private string? FindProblem() =>
        playerNameInput.Words == Player.GetCurrentPlayer()!.Name ? NameUnchanged
        : !playerNameInput.IsUnique ? NameTaken
        : !playerNameInput.IsPermitted ? NameRefused
        : !playerNameInput.Validate() ? NameInvalid
        : null;

    /// <summary>
    /// FindProblem stops at its first match, so a name that is both taken and refused is reported
    /// as taken. True means no problem and leaves the hint untouched.
    /// </summary>
    private bool ValidateButtonProgress()
    {
        if (FindProblem() is not { } problem)
            return true;
        hintText.Text = LanguageContext.GetText(problem);
        hint.Object.SetActive(true);
        return false;
    }

    private void OnUseRenameButton()
    {
        if (name.Defer(OnUseRenameButton) || !ValidateButtonProgress())
            return;
        // Kept because the field can change before the answer; RenameFailed compares against the
        // name that was sent.
        string wanted = playerNameInput.Words;
        var task = new PlayerRenameTask(wanted, ActionLocation.PlayerProfile);
        if (!request.Ask(task, useItemRenameButton, renameSpinner, RenameSuccess, _ => RenameFailed(wanted), Errors.All))
            LogUtils.LogWarning("Failed to use item: " + SharedItemDefines.PlayerRenameItem);
    }

    private void RenameSuccess()
    {
        playerNameInput.ResetField();
        CloseAlone();
        SoundManager.instance?.PlayItemUsePressSFX();
    }

    private void RenameFailed(string wanted)
    {
        // The player may be writing the next name by now.
        if (playerNameInput.Words == wanted)
            playerNameInput.ResetField();
        UpdateRenameData();
        SoundManager.instance?.PlayErrorSFX();
    }

    /// <summary>Nobody pays for a name that they cannot have.</summary>
    private void OnBuyRenameButtonClick()
    {
        if (name.Defer(OnBuyRenameButtonClick) || !ValidateButtonProgress())
            return;
        // One item is bought and nothing is renamed yet: the refresh recounts the inventory, and
        // the player still has to press the use button.
        if (this.Try(new BuyItemTask(SharedItemDefines.PlayerRenameItem, 1, 0, ActionLocation.PlayerProfile, ActionType.Buy)))
            UpdateRenameData();
        else
            LogUtils.LogWarning("Failed to buy item: " + SharedItemDefines.PlayerRenameItem);
    }
}
