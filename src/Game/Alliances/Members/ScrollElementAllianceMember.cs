/*
 * Adds title, online state, captured tiles and last activity to the row of a member. SetPlayer
 * calls the base first, as IsSelf depends on the player stored there. The row leads to two
 * windows, the compact profile and the member menu, and the button for the menu is hidden on the
 * player's own row.
 */
namespace Solvane.Game.Alliances;

/// <summary>An ally, with what they have done lately. A tap opens their card.</summary>
[LanguageKeys]
public sealed class ScrollElementAllianceMember : AllianceMemberRow
{
    private const string TilesCapturedTextTag = "tiles_captured_tag";
    private const string LastOnlineTextTag = "last_online_tag";
    private const string Now = "event_now";

    /// <summary>The counter's points for a tile.</summary>
    private const long PointsOfTile = 1_000;

    [Wired] private Image titleIcon = null!;
    [Wired] private Image onlineIcon = null!;
    [Wired] private Label tilesCaptured = null!;
    [Wired] private Label lastSeen = null!;
    [Wired] private Button menuButton = null!;

    private static string TerritoryCounter => "alliance_territory_contested";

    public override void SetPlayer(Player player)
    {
        base.SetPlayer(player);
        titleIcon.Object.SetActive(player.Title != null);
        if (player.Title != null)
            SpriteResourceUtils.SetTitleSprite(TitleUtils.GetLook(player.Title).Sprite, titleIcon);
        SpriteResourceUtils.SetBundleSprite(IsSelf || player.Online ? "badge_green" : "radio_off", onlineIcon);
        // Whole tiles only: 2,500 points show as 2.
        tilesCaptured.Text = LanguageContext.GetText(TilesCapturedTextTag, player.GetCounterQuantity(TerritoryCounter) / PointsOfTile);
        menuButton.Object.SetActive(!IsSelf);
        // This writes to the Player object itself: the player's own row counts as active right
        // now.
        if (IsSelf)
            player.LastActiveTime = TimerManager.GetServerTimeSeconds();
        lastSeen.Text = $"{LanguageContext.GetText(LastOnlineTextTag)} {AgeText.Of(player.LastActiveTime, LanguageContext.GetText(Now))}";
    }

    private void OnOpenMenuClick() => PlayerProfileCompact.Open(Player);

    private void OnMenuClick() => AllianceMemberMenuPanel.Open(Player);
}
