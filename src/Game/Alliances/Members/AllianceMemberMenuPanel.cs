/*
 * Shows an ally's card in a popup, with figures, actions and rank controls. ShowWaiting,
 * ShowMissing and PlayerLoaded each hand one of three panels to Show, which hides the other two
 * and redraws the name and rank. PlayerLoaded goes on to fill the figures and the buttons for
 * actions. Alliance events later refresh the card, or copy a new rank and name into the player
 * shown.
 */
using System.Globalization;

namespace Solvane.Game.Alliances;

/// <summary>An ally at a glance: what to do for them, and with them, for whoever has a higher rank.</summary>
public sealed class AllianceMemberMenuPanel : PlayerProfileBase
{
    private const float NarrowWidth = 1000;
    private const float WideWidth = 1410;

    [Wired] private UIRect panel = null!;
    [Wired] private Label menuHeader = null!;
    [Wired] private Label allianceRank = null!;
    [Wired] private Image heroAvatar = null!;
    [Wired] private Label hqLevel = null!;
    [Wired] private Label vipLevel = null!;
    [Wired] private Label power = null!;
    [Wired] private Label activeOutposts = null!;
    [Wired] private Label combatWins = null!;
    [Wired] private Label alliesHelped = null!;
    [Wired] private UIRect buttonRows = null!;
    [Wired] private PlayerProfileCompactButton buttonTemplate = null!;
    [Wired] private SceneObject dataPanel = null!;
    [Wired] private SceneObject spinner = null!;
    [Wired] private SceneObject missingNote = null!;
    [Wired] private RankActions adminPanel = null!;

    private readonly RowList<PlayerProfileCompactButton, ProfileAction> buttons = new();

    public AllianceMemberMenuPanel()
    {
        this.CloseWithoutAlliance();
        this.Listen(hub => hub.AllianceEvent, (_, args) => OnAllianceEvent(args));
    }

    /// <summary>Opens it over the list of members.</summary>
    public static void Open(Player member) => UIController.Show<AllianceMemberMenuPanel>(menu => menu.Init(member), PanelType.Popup);

    protected override void ShowWaiting(Player player) => Show(player, spinner);

    protected override void ShowMissing(Player player) => Show(player, missingNote);

    protected override void PlayerLoaded(Player player)
    {
        base.PlayerLoaded(player);
        Show(player, dataPanel);
        SpriteResourceUtils.SetHeroThumbnailSprite(player.PlayerIcon, heroAvatar);
        hqLevel.Text = PlayerTexts.GetHeadquarters(player);
        vipLevel.Text = player.displayVipLevel.ToString(CultureInfo.CurrentCulture);
        power.Text = PlayerTexts.GetPower(player);
        // The larger of two counts wins: 0 and 12 give 12.
        activeOutposts.Text = Math.Max(player.GetNumOutposts(), player.NumOutposts).ToString(CultureInfo.CurrentCulture);
        combatWins.Text = PlayerTexts.GetCombatWins(player);
        alliesHelped.Text = SharedCostUtils.LargeValueFormat(player.GetCounterQuantity("alliance_members_helped"));
        // The buttons are filled in the order of this array.
        ProfileAction[] actions =
            [AllyActions.Write(this, player), AllyActions.SendGoods(this, player),
                AllyActions.SendTroops(this, player), AllyActions.Visit(this, player)];
        buttons.Fill(buttonRows, buttonTemplate, actions, (row, action) => row.Init(action));
    }

    private void Show(Player player, SceneObject shown)
    {
        menuHeader.Text = PlayerTexts.GetName(player);
        // Exactly one of the three ends up active, as the callers pass one of them.
        foreach (SceneObject one in (SceneObject[])[dataPanel, spinner, missingNote])
            one.SetActive(one == shown);
        ShowRank(player);
    }

    private void ShowRank(Player player)
    {
        allianceRank.Text = PlayerTexts.GetAllianceRank(player);
        // The result of Show decides the width: 1410 when it is true, which leaves room for the
        // rank controls, otherwise 1000.
        panel.SetSize(Axis.Horizontal, adminPanel.Show(player) ? WideWidth : NarrowWidth);
    }

    /// <summary>Somebody else may give the member another rank, or the player. They may also take another name.</summary>
    private void OnAllianceEvent(AllianceEventArgs args)
    {
        if (args.IsDepartureOf(TargetPlayer))
            Refresh();
        // Changes that arrive while adminPanel has a request pending are skipped here, along with
        // events that carry no member.
        if (args is not AllianceMemberEventArgs { member: Player changed } || TargetPlayer is not { } shown || adminPanel.IsPending)
            return;
        // Only news of the member shown is copied into their Player object.
        if (changed.UniqueId == shown.UniqueId)
            (shown.AllianceRank, shown.Name) = (changed.AllianceRank, changed.Name);
        // Redrawn for another member's change too: when it is the player's own rank that changed,
        // the controls and the width may have to follow.
        menuHeader.Text = PlayerTexts.GetName(shown);
        ShowRank(shown);
    }
}
