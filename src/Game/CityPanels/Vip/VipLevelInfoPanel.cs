/*
 * Lists the gains of one VIP level and, if the player does not have it at present, a banner about
 * how to get it. PopulatePanel has to be called with the level after the window is made; VIP
 * events then redraw only the banner, through ShowReach.
 */
namespace Solvane.Game.CityPanels;

/// <summary>What one VIP level brings.</summary>
[LanguageKeys]
public sealed class VipLevelInfoPanel : WindowPanel
{
    private const string ReachVipInfo = "reach_vip_info";
    private const string ReactivateVipInfo = "reactivate_vip_info";
    private const string VipLevelText = "vip_level";

    [Wired] private Label panelHeader = null!;
    [Wired] private SceneObject reachBanner = null!;
    [Wired] private Label reachBannerText = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ValueRow statScrollingElement = null!;

    private readonly RowList<ValueRow, VipGain> rows = new();
    private int shownLevel;

    /// <summary>VIP time may run out, or points come, before the player's eyes.</summary>
    public VipLevelInfoPanel() => this.Follow(hub => hub.VipEvent, ShowReach);

    public IReadOnlyList<VipGain> Gains => rows.Items;

    public void PopulatePanel(int level)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // Set before ShowReach, which compares the player's level with this field.
        shownLevel = level;
        panelHeader.Text = $"{LanguageContext.GetText(VipLevelText)} {level}";
        rows.Fill(scrollView, statScrollingElement, VipGain.Of(player, level), (row, gain) => row.Init(gain.Name, gain.Value));
        ShowReach();
    }

    /// <summary>Tells what the player has to do for the level.</summary>
    private void ShowReach()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // Two levels of the player are compared. With level 5 shown, GetVipLevel at 0 and
        // GetDisplayVipLevel at 6, the banner appears and asks to reactivate; with the display
        // level at 3 it asks to reach the level.
        reachBanner.SetActive(player.GetVipLevel() < shownLevel);
        reachBannerText.Text = LanguageContext.GetText(
            player.GetDisplayVipLevel() < shownLevel ? ReachVipInfo : ReactivateVipInfo, shownLevel);
    }
}
