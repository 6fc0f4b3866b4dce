namespace Solvane.Game.Profile;

/// <summary>
/// Who a player is: portrait, name, level, power, alliance in the colour of how it stands to us, and title. A tap opens their card.
/// <code>&lt;Include file="PlayerBadge" id="badge"/>   badge.Show(player);</code>
/// </summary>
public sealed class PlayerBadge : Component
{
    [Wired] private Image? heroAvatar;
    [Wired] private Label? playerName;
    [Wired] private Label? hqLabel;
    [Wired] private Label? powerText;
    [Wired] private Image? powerIcon;
    [Wired] private Label? allianceTagLabel;
    [Wired] private SceneObject? titleNameContainer;
    [Wired] private Image? titleMedal;
    [Wired] private Label? titleNameLabel;

    private Player? shown;
    private int? shownPortrait;
    private bool isKnown;

    public PlayerBadge()
    {
        this.WhenNamesChange(Refresh);
        // Only of themselves players hear at every moment.
        this.WhenPowerChanges(RefreshOwn);
        this.Follow(hub => hub.StructureEvent, RefreshOwn);
        this.Follow(hub => hub.TitleEvent, RefreshOwn);
    }

    /// <param name="player">As much as is known of them.</param>
    /// <param name="portrait">Another one than the player has chosen.</param>
    public void Show(Player player, int? portrait = null)
    {
        (shown, shownPortrait, isKnown) = (player, portrait, true);
        Write(playerName, PlayerTexts.GetName(player));
        Write(powerText, PlayerTexts.GetPower(player));
        powerIcon?.Enabled = true;
        Write(hqLabel, PlayerTexts.GetHeadquarters(player));
        Write(allianceTagLabel, PlayerTexts.GetAlliance(player));
        allianceTagLabel?.Colour = player.HasAlliance()
            ? AllianceUtils.AllianceColor(Player.GetCurrentPlayer(), player)
            : TextUtils.inactiveColor;
        // A player who has not chosen a portrait yet has the first one.
        SpriteResourceUtils.SetHeroThumbnailSprite(portrait ?? player.PlayerIcon, heroAvatar);
        ShowTitle(player.Title);
    }

    /// <summary>Shows only who it is, until the rest is known.</summary>
    public void ShowUnknown(Player player)
    {
        (shown, isKnown) = (player, false);
        Write(playerName, PlayerTexts.GetChosenName(player));
        foreach (Label? label in (Label?[])[hqLabel, powerText, allianceTagLabel])
            Write(label, "");
        heroAvatar?.Enabled = false;
        powerIcon?.Enabled = false;
        ShowTitle(null);
    }

    private void Refresh()
    {
        if (shown != null && isKnown)
            Show(shown, shownPortrait);
    }

    private void RefreshOwn()
    {
        if (Player.GetCurrentPlayer() is { } player && player == shown)
            Refresh();
    }

    private static void Write(Label? label, string text) => label?.Text = text;

    private void ShowTitle(Title? title)
    {
        titleNameContainer?.SetActive(title != null);
        titleMedal?.Object.SetActive(title != null);
        if (title == null)
            return;
        (string sprite, Colour colour) = TitleUtils.GetLook(title);
        SpriteResourceUtils.SetBundleSprite(sprite, titleMedal);
        Write(titleNameLabel, LanguageContext.GetServerLanguageEntry(title.Name) ?? "");
        titleNameLabel?.Colour = colour;
    }

    private void OnTap()
    {
        if (shown != null)
            PlayerProfileCompact.Open(shown);
    }
}
