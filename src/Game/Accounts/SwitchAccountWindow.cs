/*
 * Sets two cities side by side and turns the player's choice into an account event. Init fills
 * both halves and selects one; OnLinkButton reads the toggle, fires AccountEventExistingPlayerArgs
 * and goes back. The window does not move anything itself: a SocialLinker listening for that
 * event, with the same SocialType, carries the choice out. Init must run first, because it stores
 * the player, code and type that the event carries.
 */
namespace Solvane.Game.Accounts;

/// <summary>An account belongs to another city already: the player keeps one of the two. There is no way around the choice.</summary>
[LanguageKeys]
public sealed class SwitchAccountWindow : WindowPanel
{
    private const string GameAssociatedwithPlatform = "game_associated_with_platform_text";
    private const string OnlyOneCharacterWithPlatform = "only_one_character_with_platform_text";
    private const string HqLevel = "hq_level_text";
    private const string CurrentGame = "current_game_text";

    [Wired] private Label headerLineOne = null!;
    [Wired] private Label headerLineTwo = null!;
    [Wired] private Label linkedTypeText = null!;
    [Wired] private Label linkedPlayerNameText = null!;
    [Wired] private Label linkedHQLevelText = null!;
    [Wired] private Label linkedPowerText = null!;
    [Wired] private Label currentGameText = null!;
    [Wired] private Label currentPlayerNameText = null!;
    [Wired] private Label currentHQLevelText = null!;
    [Wired] private Label currentPowerText = null!;
    /// <summary>
    /// Init turns on one of the two toggles and turns off the other. With a linked power of 500
    /// against 800 here, currentSelected is on; at 800 against 800 it is socialSelected, because
    /// the comparison is strict.
    /// </summary>
    [Wired] private Toggle socialSelected = null!;
    [Wired] private Toggle currentSelected = null!;

    private string? thirdPartyCode;
    private SocialLinkType socialType;
    private Player? currentPlayer;

    /// <summary>
    /// Only the power of the current city follows changes; the linked city keeps the figure that
    /// Init was given.
    /// </summary>
    public SwitchAccountWindow() => this.WhenPowerChanges(ShowPower);

    public override bool BlockInput => true;

    public override bool PreventManualClose => true;

    /// <param name="player">Who plays here now.</param>
    /// <param name="code">Under which the server waits for the decision.</param>
    /// <param name="playerName">Who has the account.</param>
    /// <param name="playerPower">Their power.</param>
    /// <param name="headquartersLevel">Their headquarters.</param>
    /// <param name="type">The kind of account.</param>
    public void Init(Player? player, string? code, string? playerName, long playerPower, int headquartersLevel, SocialLinkType type)
    {
        (currentPlayer, thirdPartyCode, socialType) = (player, code, type);
        string socialString = SharedSocialUtils.GetSocialName(type);
        headerLineOne.Text = LanguageContext.GetText(GameAssociatedwithPlatform, socialString);
        headerLineTwo.Text = LanguageContext.GetText(OnlyOneCharacterWithPlatform, socialString, socialString);
        linkedTypeText.Text = socialString.ToUpperInvariant();
        // Player names pass through Label.Escape before they are shown, and a missing name becomes
        // an empty text.
        linkedPlayerNameText.Text = Label.Escape(playerName ?? "");
        linkedHQLevelText.Text = LanguageContext.GetText(HqLevel, headquartersLevel);
        linkedPowerText.Text = TextUtils.DisplayShortenedValue(playerPower);

        currentGameText.Text = LanguageContext.GetText(CurrentGame);
        currentPlayerNameText.Text = Label.Escape(player?.GetName() ?? "");
        currentHQLevelText.Text = LanguageContext.GetText(HqLevel, player?.GetHomeLevel() ?? 0);
        // Reads currentPlayer, so it has to come after the assignment at the top of Init.
        ShowPower();

        // Who has built more here keeps this city, unless they say otherwise.
        bool isSmaller = playerPower < (player?.Power ?? 0);
        (isSmaller ? currentSelected : socialSelected).IsOn = true;
        (isSmaller ? socialSelected : currentSelected).IsOn = false;
    }

    private void ShowPower() => currentPowerText.Text =
        TextUtils.DisplayShortenedValue(currentPlayer == null ? 0 : CorePlayerController.CalculatePowerFromPlayer(currentPlayer));

    private void OnLinkButton()
    {
        // MoveDevice takes this device to the linked city, which SocialLinker finishes by
        // restarting the game. MoveId brings the account to the city played here, which ends as an
        // ordinary successful link.
        ThirdPartyAction action = socialSelected.IsOn ? ThirdPartyAction.MoveDevice : ThirdPartyAction.MoveId;
        LogUtils.Log($"OnLinkButton() [action={action}, socialType={socialType}]");
        CorePlayerEvents.FireAccountEvent(new AccountEventExistingPlayerArgs(currentPlayer, socialType, thirdPartyCode, action));
        ActivityManager.Back(true);
    }
}
