/*
 * Writes one Player record into a fixed set of labels and images and keeps nothing of it, so a
 * change in the player appears only when Show is called again. Show runs Setup first, which
 * settles whether there is an alliance at all, and then one setter for each value. The setters are
 * public and independent of each other, apart from the alliance label, which Setup writes for
 * players without an alliance and SetAllianceTag for members.
 */
using System.Globalization;

namespace Solvane.Game.Profile;

/// <summary>
/// How far a player has come, at a glance: portrait, headquarters, VIP, power, outposts, battles and alliance.
/// <code>&lt;Include file="PlayerInfoDetailsPanel" id="details"/>   details.Show(player);</code>
/// </summary>
[LanguageKeys]
public sealed class PlayerInfoDetailsPanel : Component
{
    private const string HqLevelTag = "player_info_hq_level";
    private const string NoHqTag = "player_info_no_hq";
    private const string VipLevelTag = "player_info_vip_level";
    private const string ActiveOutpostsTag = "player_info_active_outposts";
    private const string CombatWinsTag = "player_info_combat_wins";
    private const string NoAllianceTag = "player_info_no_alliance";

    [Wired] private Image heroImage = null!;
    [Wired] private Label hqLevelText = null!;
    [Wired] private UIRect vipPanel = null!;
    [Wired] private Label vipLevelText = null!;
    [Wired] private Label powerText = null!;
    [Wired] private Label activeOutpostsText = null!;
    [Wired] private Label combatWinsText = null!;
    [Wired] private Image allianceImage = null!;
    [Wired] private Label allianceTagText = null!;

    /// <param name="player">As much as is known of them.</param>
    /// <param name="isFriendly">Else their alliance is written like an enemy's.</param>
    public void Show(Player player, bool isFriendly)
    {
        Setup(player.HasAlliance());
        SetHeroIcon(player.PlayerIcon);
        SetHqLevel(PlayerTexts.GetHeadquartersLevel(player));
        SetVip(player.displayVipLevel);
        SetPower(PlayerTexts.KnownPower(player));
        // Counted from the cities in the record, so a record that lists none gives 0.
        SetActiveOutpost(player.cities.Count(city => city.IsOutpost()));
        SetCombatWins(PlayerTexts.CountCombatWins(player));
        if (player.HasAlliance())
            SetAllianceTag(PlayerTexts.GetAllianceTag(player), isFriendly);
    }

    /// <summary>
    /// With an alliance the label is left as it was, so SetAllianceTag has to follow or the text of
    /// the player shown before stays.
    /// </summary>
    public void Setup(bool isAlliance)
    {
        vipPanel.Object.SetActive(true);
        combatWinsText.Object.SetActive(true);
        allianceImage.Object.SetActive(isAlliance);
        if (!isAlliance)
            allianceTagText.Text = TextUtils.ColorTag(LanguageContext.GetText(NoAllianceTag), TextUtils.secondaryHex);
    }

    public void SetHeroIcon(int icon) => SpriteResourceUtils.SetHeroThumbnailSprite(icon, heroImage);

    /// <summary>
    /// A level below 1 means that no headquarters is known: 0 gives the text without a number, 1 is
    /// the first level written out.
    /// </summary>
    public void SetHqLevel(int level) => hqLevelText.Text = level < 1
        ? LanguageContext.GetText(NoHqTag)
        : LanguageContext.GetText(HqLevelTag, level);

    public void SetVip(int level) => vipLevelText.Text = Write(VipLevelTag, level);

    public void SetPower(long power) => powerText.Text = SharedCostUtils.LargeValueFormat(power);

    public void SetActiveOutpost(int count) => activeOutpostsText.Text = Write(ActiveOutpostsTag, count);

    /// <summary>
    /// The number is coloured before it goes into the text, as a single argument, while Write hands
    /// over the colour tags and the number as three.
    /// </summary>
    public void SetCombatWins(long count) =>
        combatWinsText.Text = LanguageContext.GetText(CombatWinsTag,
            TextUtils.ColorTag(SharedCostUtils.LargeValueFormat(count), TextUtils.orangeHex));

    public void SetAllianceTag(string? tag, bool isFriendly)
    {
        // Escaped before the colour is put around it, so that signs in the tag are not read as
        // markup. A tag "ABC" becomes "[ABC]", a missing one "[]".
        string text = $"[{Label.Escape(tag ?? "")}]";
        allianceTagText.Text = isFriendly ? text : TextUtils.ColorTag(text, TextUtils.enemyHex);
    }

    /// <summary>The number stands between the two halves of its colour.</summary>
    private static string Write(string key, int number) =>
        LanguageContext.GetText(key, $"<color={TextUtils.orangeHex}>", number.ToString(CultureInfo.CurrentCulture), "</color>");
}
