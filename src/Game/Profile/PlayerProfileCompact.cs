/*
 * Presents one player on a card whose lower part is a spinner, the content or a note that the
 * player is missing. Open and SetTarget set the message to report and hand the player to Init; the
 * base class then looks the player up and calls ShowWaiting, PlayerLoaded or ShowMissing.
 * PlayerLoaded fills the labels, then the buttons, which settle the height, then the alliance
 * options, which settle the width. The same card is used for one player after another, so each of
 * these three paths has to overwrite what the last one left.
 */
using System.Globalization;

namespace Solvane.Game.Profile;

/// <summary>The card of a player, which opens wherever one taps their name or city.</summary>
public sealed partial class PlayerProfileCompact : PlayerProfileBase, IWorldTargetPanel
{
    private const float LargePanelHeight = 795;
    private const float SmallPanelHeight = 580;
    private const float LargePanelWidth = 1450;
    private const float SmallPanelWidth = 1000;

    /// <summary>How much each line of buttons takes of the window.</summary>
    private const float ButtonLineHeight = 92;
    private const int MostButtonLines = 3;

    [Wired] private UIRect panel = null!;
    [Wired] private Label playerNameHeaderText = null!;
    [Wired] private PlayerBadge badge = null!;
    [Wired] private Label allianceRankLabel = null!;
    [Wired] private Label combatWinsValue = null!;
    [Wired] private Label vipStatus = null!;
    [Wired] private SceneObject vipGlow = null!;
    [Wired] private RealmNameLabel realmName = null!;
    [Wired] private RealmNameLabel homeRealmName = null!;
    [Wired] private SceneObject contentContainer = null!;
    [Wired] private SceneObject contentSpinner = null!;
    [Wired] private SceneObject missingNote = null!;

    /// <summary>
    /// The message a report will carry, or null where the card was not opened because of one.
    /// </summary>
    private IMessage? said;

    /// <summary>
    /// Heard while the card is closed too: OnAllianceEvent also drops outdated players from the
    /// cache, and checks for itself whether there is a card to redraw.
    /// </summary>
    public PlayerProfileCompact() => this.ListenAlways(hub => hub.AllianceEvent, (_, args) => OnAllianceEvent(args));

    /// <summary>Opens the card over whatever is open.</summary>
    /// <param name="player">Whose it is.</param>
    /// <param name="about">What they have written, where that is why the card opens. It goes with a report.</param>
    public static void Open(Player player, IMessage? about = null)
    {
        if (UIController.Window<PlayerProfileCompact>() is not { } card)
            return;
        card.said = about;
        // Comes before Show, because the window refreshes from TargetPlayer as soon as it is
        // enabled. If the card is open already, Init refreshes it.
        card.Init(player);
        ActivityManager.Show(card, PanelType.Popup, false);
    }

    /// <summary>The same for somebody of whom a letter or list tells no more than this.</summary>
    public static void Open(long player, string? name) => Open((Player)new PlayerMold { uid = player, name = name });

    void IWorldTargetPanel.SetTarget(WorldTarget target)
    {
        // Cleared because a tap on the map has no message behind it, and one from an earlier
        // opening must not go with a report on this player.
        said = null;
        if ((target.City?.player ?? target.March?.owner) is { } player)
            Init(player);
    }

    public override Action KeepSubject()
    {
        (Action showPlayer, IMessage? about) = (base.KeepSubject(), said);
        // Both values were taken when KeepSubject was called, so the card can show others in
        // between and still come back with the right message.
        return () =>
        {
            said = about;
            showPlayer();
        };
    }

    protected override void ShowWaiting(Player player)
    {
        Show(contentSpinner);
        playerNameHeaderText.Text = PlayerTexts.GetChosenName(player);
        badge.ShowUnknown(player);
        allianceRankLabel.Text = "";
        allianceOptionsContainer.Object.SetActive(false);
        panel.SetSize(Axis.Horizontal, SmallPanelWidth);
        panel.SetSize(Axis.Vertical, ProfileType == PlayerProfileType.Self ? SmallPanelHeight : LargePanelHeight);
    }

    protected override void ShowMissing(Player player)
    {
        // Clears the badge, rank and options and sets the narrow width. The name, height and note
        // must follow, as ShowWaiting sets the first two otherwise and turns the spinner on.
        ShowWaiting(player);
        playerNameHeaderText.Text = PlayerTexts.GetName(player);
        panel.SetSize(Axis.Vertical, SmallPanelHeight);
        Show(missingNote);
    }

    protected override void PlayerLoaded(Player player)
    {
        // Has to come first: it sets TargetPlayer and ProfileType, from which the buttons, the
        // options and the size are worked out.
        base.PlayerLoaded(player);
        playerNameHeaderText.Text = PlayerTexts.GetName(player);
        badge.Show(player);
        allianceRankLabel.Text = PlayerTexts.GetAllianceRank(player);
        combatWinsValue.Text = PlayerTexts.GetCombatWins(player);
        vipStatus.Text = player.displayVipLevel.ToString(CultureInfo.CurrentCulture);
        vipGlow.SetActive(player.HasVip);
        realmName.Show(player.GetRealmUid());
        // The home realm is named only if it is known and differs from the present one: home 3 in
        // realm 7 is shown, home 7 in realm 7 is not.
        homeRealmName.Object.SetActive(player.GetHomeRealmUid() > 0 && player.GetHomeRealmUid() != player.GetRealmUid());
        homeRealmName.Show(player.GetHomeRealmUid());
        ShowButtons();
        SetupAllianceButtons();
        Show(contentContainer);
    }

    /// <summary>One of the three that share the place below the badge.</summary>
    private void Show(SceneObject content)
    {
        foreach (SceneObject one in (SceneObject[])[contentContainer, contentSpinner, missingNote])
            one.SetActive(one == content);
        badge.Object.SetActive(content != missingNote);
    }

    /// <summary>
    /// LargePanelHeight has room for three lines, and each line fewer takes 92 off: 3 lines give
    /// 795, 2 give 703, 1 gives 611. One's own card has its fixed height, whatever the number of
    /// lines.
    /// </summary>
    private void UpdatePanelSize(int buttonLines) => panel.SetSize(
        Axis.Vertical,
        ProfileType == PlayerProfileType.Self ? SmallPanelHeight : LargePanelHeight - ((MostButtonLines - buttonLines) * ButtonLineHeight));
}
