/*
 * Fills the full profile window from a player record that the base class finds and hands to
 * PlayerLoaded; until then, or if there is no such player, ShowWaiting and ShowMissing put a
 * spinner or a note in place of the content. PlayerLoaded runs again whenever a newer record or
 * event comes, so it writes everything anew. What allies and oneself see beyond strangers hangs on
 * IsFriendly, which follows ProfileType. Two things arrive later by themselves: one's own rank,
 * through ownRecord, and the alliance emblem.
 */
using System.Globalization;

namespace Solvane.Game.Profile;

/// <summary>Everything there is to know of a player. More is told of oneself and of allies.</summary>
[LanguageKeys]
public sealed class PlayerProfileExpanded : PlayerProfileBase
{
    /// <summary>There is less to tell of strangers.</summary>
    private const float LowPanel = 760;
    /// <summary>
    /// For oneself and allies, who have the facility and alliance sections as well.
    /// </summary>
    private const float TallPanel = 968;

    private const string Online = "converation_player_online";
    private const string Offline = "converation_player_offline";
    private const string Inactive = "inactive_text";
    private const string Unknown = "unknown_text";
    private const string HeroNameLabel = "player_profile_hero_name_label";
    private const string HeroStatusLabel = "player_profile_hero_status_label";

    [Wired] private UIRect panel = null!;
    [Wired] private Label playerName = null!;
    [Wired] private PlayerBadge badge = null!;
    [Wired] private Image allianceEmblem = null!;
    [Wired] private Label allianceRank = null!;
    [Wired] private Label onlineText = null!;
    [Wired] private SceneObject adminTitleContainer = null!;
    [Wired] private Label vipLevel = null!;
    [Wired] private SceneObject leaderboardRankContainer = null!;
    [Wired] private Label leaderboardRank = null!;
    [Wired] private Label totalCombatWins = null!;
    [Wired] private SceneObject heroNameContainer = null!;
    [Wired] private Label heroNameLabel = null!;
    [Wired] private Label heroName = null!;
    [Wired] private RealmNameLabel regionName = null!;
    [Wired] private RealmNameLabel homeRegionName = null!;
    [Wired] private SceneObject goToButton = null!;
    [Wired] private SceneObject coordsContainer = null!;
    [Wired] private Label baseCoords = null!;
    /// <summary>
    /// Matched by position with PlayerCounts.GetMedals, which goes from entry, bronze and silver to
    /// gold and platinum. Zip stops at the shorter side, so a label beyond the fifth is never
    /// written.
    /// </summary>
    [Wired] private Label[] eventValues = [];
    [Wired] private ProfileSection combatInfoContainer = null!;
    [Wired] private ProfileSection heroInfoContainer = null!;
    [Wired] private ProfileSection facilityInfoContainer = null!;
    [Wired] private ProfileSection allianceInfoContainer = null!;
    [Wired] private ProfileSection outpostContainer = null!;
    [Wired] private ScrollView scrollingPanel = null!;
    [Wired] private SceneObject content = null!;
    [Wired] private SceneObject contentSpinner = null!;
    [Wired] private SceneObject missingNote = null!;

    /// <summary>The player as the server tells others of them; asked for once in each visit.</summary>
    private Fetched<Player>? ownRecord;

    /// <summary>
    /// The source is looked up through a function because Get may return null. IsAboutStanding lets
    /// through only changes that can alter the rank, name or side shown.
    /// </summary>
    public PlayerProfileExpanded() => this.Follow(() => CorePlayerEvents.Get()?.AllianceEvent, Refresh, IsAboutStanding);

    /// <summary>
    /// Worked out from ProfileType at each call, so it is right only after base.PlayerLoaded has
    /// set that. Neutral players count as strangers, like enemies.
    /// </summary>
    private bool IsFriendly => ProfileType is PlayerProfileType.Ally or PlayerProfileType.Self;

    protected override void HandleEnabled()
    {
        // Must go before the base call, which refreshes at once and would otherwise take up the
        // record of the last visit again.
        ownRecord = null;
        base.HandleEnabled();
        scrollingPanel.ResetVertical(1);
    }

    /// <summary>
    /// Only the name is written while waiting; the other values follow in PlayerLoaded.
    /// </summary>
    protected override void ShowWaiting(Player player) => Show(player, contentSpinner);

    protected override void ShowMissing(Player player) => Show(player, missingNote);

    protected override void PlayerLoaded(Player player)
    {
        // Sets ProfileType for this record first; the panel height, the sections and the place
        // below all depend on it.
        base.PlayerLoaded(player);
        Show(player, content);
        panel.SetSize(Axis.Vertical, IsFriendly ? TallPanel : LowPanel);
        Hero? hero = player.GetHero();
        // The hero's portrait goes before the one the player has chosen. Icon 0 is a valid
        // portrait; a negative one, or no hero, falls back to PlayerIcon.
        badge.Show(player, hero is { Icon: >= 0 } ? hero.Icon : player.PlayerIcon);
        ShowStanding(player);
        ShowAlliance(player);
        heroNameContainer.SetActive(IsFriendly);
        // Without a hero the line changes its heading and says "unknown" instead of a name. It is
        // filled for strangers too, but hidden from them by the line above.
        heroNameLabel.Text = LanguageContext.GetText(hero != null ? HeroNameLabel : HeroStatusLabel);
        heroName.Text = hero != null ? HeroContext.GetName(hero) : LanguageContext.GetText(Unknown);
        ShowPlace(player);
        foreach ((Label label, long medals) in eventValues.Zip(PlayerCounts.GetMedals(player)))
            label.Text = TextUtils.DisplayShortenedValue(medals);
        combatInfoContainer.Fill(ProfileStatistics.GetCombat(player));
        heroInfoContainer.Fill(ProfileStatistics.GetHeldHeroes(player));
        // Strangers get an empty list rather than no call, since the window is reused and the
        // section may still hold the lines of an ally.
        facilityInfoContainer.Fill(IsFriendly ? ProfileStatistics.GetFacility(player) : []);
        allianceInfoContainer.Fill(IsFriendly ? ProfileStatistics.GetAlliance(player) : []);
        outpostContainer.Fill(ProfileStatistics.GetOutposts(player));
    }

    /// <summary>Whether somebody may belong to another side, have another rank, or an alliance with another name.</summary>
    private static bool IsAboutStanding(AllianceEventArgs change) => change.EventType
        is AllianceEventType.Join or AllianceEventType.Leave or AllianceEventType.Kicked
        or AllianceEventType.MemberJoin or AllianceEventType.MemberLeave or AllianceEventType.MemberKicked
        or AllianceEventType.MemberMakeLeader or AllianceEventType.MemberPromote or AllianceEventType.MemberDemote
        or AllianceEventType.NameChanged or AllianceEventType.NapAdded or AllianceEventType.NapRemoved;

    private void Show(Player player, SceneObject shown)
    {
        playerName.Text = PlayerTexts.GetName(player);
        foreach (SceneObject one in (SceneObject[])[content, contentSpinner, missingNote])
            one.SetActive(one == shown);
    }

    private void ShowStanding(Player player)
    {
        // Whoever looks at their own profile is online, whatever the record says.
        bool isOnline = ProfileType == PlayerProfileType.Self || player.Online;
        onlineText.Colour = isOnline ? TextUtils.successColor : TextUtils.inactiveColor;
        onlineText.Text = LanguageContext.GetText(isOnline ? Online : Offline);
        adminTitleContainer.SetActive(player.Admin);
        // A lapsed VIP keeps the level, with a note in brackets and in another colour, so level 5
        // reads "5" or "5 (…)" with the word for inactive.
        vipLevel.Text = player.displayVipLevel.ToString(CultureInfo.CurrentCulture)
            + (player.HasVip ? "" : $" ({LanguageContext.GetText(Inactive)})");
        vipLevel.Colour = player.HasVip ? TextUtils.orangeColor : TextUtils.secondary1Color;
        // Shows the rank from the record at hand. For oneself this is only a first step, replaced
        // just below by the placeholder and then by the server's answer.
        ShowRank(player);
        // The player's own state does not tell how they compare with others.
        if (ProfileType == PlayerProfileType.Self)
        {
            // The line is there from the start, or the others would jump when the answer comes.
            leaderboardRankContainer.SetActive(true);
            leaderboardRank.Text = "…";
            // Created only if this visit has none yet, so the refresh each minute does not send
            // another lookup. If the answer is null, ShowRank hides the line again.
            this.Await(ownRecord ??= new Fetched<Player>(() => new PlayerLookupTask(player.UniqueId)), ShowRank);
        }

        totalCombatWins.Text = PlayerTexts.GetCombatWins(player);
    }

    private void ShowRank(Player? ranked)
    {
        // Positions count from 0, so 0 is shown as 1 and 9 as 10. A missing player becomes -1 and,
        // like any negative position, hides the line.
        int position = ranked?.toplistPosition ?? -1;
        leaderboardRankContainer.SetActive(position >= 0);
        leaderboardRank.Text = (position + 1).ToString(CultureInfo.CurrentCulture);
    }

    private void ShowAlliance(Player player)
    {
        allianceRank.Text = PlayerTexts.GetAllianceRank(player);
        // Hidden until the alliance is known, so that the emblem of the player shown before does
        // not stand beside this one, nor for good if there is no alliance.
        allianceEmblem.Object.SetActive(false);
        if (!player.HasAlliance() || Player.GetAllianceContainer(player.GetAllianceUid()) is not { } known)
            return;
        this.Await(known.Alliance, alliance =>
        {
            // The sprite is set before the emblem is made visible, so that an old one does not
            // flash up.
            if (alliance != null)
                SpriteResourceUtils.SetAllianceEmblemSprite(alliance.Icon, allianceEmblem);
            allianceEmblem.Object.SetActive(alliance != null);
        });
    }

    private void ShowPlace(Player player)
    {
        regionName.Show(player.GetRealmUid());
        // The home region is named only where the present one is known and is not the same: region
        // 7 with home 3 shows both, region 7 with home 7 only one.
        homeRegionName.Object.SetActive(player.GetRealmUid() > 0 && player.GetRealmUid() != player.GetHomeRealmUid());
        homeRegionName.Show(player.GetHomeRealmUid());
        // Needs a friendly player, a home and a known region. The coordinates depend on this
        // alone; the button to go there also needs one's own region to be the same and the base or
        // world map to be open.
        bool isPlaceTold = IsFriendly && player.GetHome() != null && player.GetRealmUid() > 0;
        coordsContainer.SetActive(isPlaceTold);
        // Nobody can look at a city in another region from here.
        goToButton.SetActive(isPlaceTold
            && player.GetRealmUid() == Player.GetCurrentPlayer()!.GetRealmUid()
            && HudStateManager.GetHudState() is HudState.PlayerBase or HudState.WorldMap);
        // Written even where the container is hidden; without a home the text is emptied so that
        // no earlier coordinates remain.
        baseCoords.Text = player.GetHome() is { } home ? $"{home.X}, {home.Y}" : "";
    }

    /// <summary>
    /// The title is read at the moment of the tap, as a refresh may have taken it away since the
    /// window opened.
    /// </summary>
    private void OnTitleDetails()
    {
        if (TargetPlayer?.Title is not { } title)
            return;
        UIController.Show<TitleDetailsPanel>(window => window.HandleContents(title), PanelType.Popup);
    }

    /// <summary>
    /// Needs a player with a home; ShowPlace offers the button only for such a one, so that
    /// condition and this call must be changed together.
    /// </summary>
    private void OnGoToClick() => MapJump.To(TargetPlayer!.GetHome()!);
}
