/*
 * Sets the linked player beside the current one and reports which of the two is kept. Init fills
 * both sides, preselects a toggle and stores the player, code and type that ShowCurrent and
 * OnLinkButton read later, so it has to run before the window is of use. Changes in the game
 * redraw the current side alone. OnLinkButton turns the toggle into an action, fires it with the
 * stored values and goes back.
 */
namespace Solvane.Game.Profile;

/// <summary>An account belongs to another city already: the player keeps one of the two. There is no way around the choice.</summary>
[LanguageKeys]
public sealed class SwitchAccountWindow : WindowPanel
{
    private const string GameAssociatedwithPlatform = "game_associated_with_platform_text";
    private const string OnlyOneCharacterWithPlatform = "only_one_character_with_platform_text";
    private const string CurrentGame = "current_game_text";

    [Wired] private Label headerLineOne = null!;
    [Wired] private Label headerLineTwo = null!;
    [Wired] private Label linkedTypeText = null!;
    [Wired] private Label linkedPlayerNameText = null!;
    [Wired] private PlayerInfoDetailsPanel linkedDetails = null!;
    [Wired] private Label currentGameText = null!;
    [Wired] private Label currentPlayerNameText = null!;
    [Wired] private PlayerInfoDetailsPanel currentDetails = null!;
    /// <summary>
    /// Init switches one toggle on and the other off. A linked power of 400 against a current 500
    /// selects currentSelected; a tie at 500 selects socialSelected, because the comparison is
    /// strict. A missing current player counts as power 0.
    /// </summary>
    [Wired] private Toggle socialSelected = null!;
    [Wired] private Toggle currentSelected = null!;

    private string? thirdPartyCode;
    private SocialLinkType socialType;
    private Player? currentPlayer;

    public SwitchAccountWindow()
    {
        // These redraws are not tied to Init, so ShowCurrent has to cope with a currentPlayer that
        // is still null.
        this.WhenPowerChanges(ShowCurrent);
        this.WhenBonusesChange(ShowCurrent);
        this.WhenNamesChange(ShowCurrent);
        this.Follow(hub => hub.CityEvent, ShowCurrent);
    }

    public override bool BlockInput => true;

    public override bool PreventManualClose => true;

    /// <param name="player">Who plays here now.</param>
    /// <param name="code">Under which the server waits for the decision.</param>
    /// <param name="linked">Who has the account.</param>
    /// <param name="type">The kind of account.</param>
    public void Init(Player? player, string? code, Player linked, SocialLinkType type)
    {
        (currentPlayer, thirdPartyCode, socialType) = (player, code, type);
        string socialString = SharedSocialUtils.GetSocialName(type);
        headerLineOne.Text = LanguageContext.GetText(GameAssociatedwithPlatform, socialString);
        headerLineTwo.Text = LanguageContext.GetText(OnlyOneCharacterWithPlatform, socialString, socialString);
        linkedTypeText.Text = socialString.ToUpperInvariant();
        linkedPlayerNameText.Text = PlayerTexts.GetName(linked);
        linkedDetails.Show(linked, isFriendly: true);

        currentGameText.Text = LanguageContext.GetText(CurrentGame);
        ShowCurrent();

        // The larger city is kept, unless the player says otherwise.
        bool isSmaller = linked.NetworkPower < (player?.Power ?? 0);
        (isSmaller ? currentSelected : socialSelected).IsOn = true;
        (isSmaller ? socialSelected : currentSelected).IsOn = false;
    }

    private void ShowCurrent()
    {
        currentPlayerNameText.Text = PlayerTexts.GetName(currentPlayer);
        if (currentPlayer != null)
            currentDetails.Show(currentPlayer, isFriendly: true);
    }

    private void OnLinkButton()
    {
        // Only socialSelected is read: MoveDevice goes with the linked city, and anything else,
        // even no toggle on, becomes MoveId.
        ThirdPartyAction action = socialSelected.IsOn ? ThirdPartyAction.MoveDevice : ThirdPartyAction.MoveId;
        LogUtils.Log($"OnLinkButton() [action={action}, socialType={socialType}]");
        CorePlayerEvents.FireAccountEvent(new AccountEventExistingPlayerArgs(currentPlayer, socialType, thirdPartyCode, action));
        ActivityManager.Back(true);
    }
}
