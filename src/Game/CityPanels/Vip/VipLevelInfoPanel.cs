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

    public IReadOnlyList<VipGain> Gains => rows.Items;

    public void PopulatePanel(int level)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        panelHeader.Text = $"{LanguageContext.GetText(VipLevelText)} {level}";
        reachBanner.SetActive(player.GetVipLevel() < level);
        reachBannerText.Text = LanguageContext.GetText(player.GetDisplayVipLevel() < level ? ReachVipInfo : ReactivateVipInfo, level);
        rows.Fill(scrollView, statScrollingElement, VipGain.Of(player, level), (row, gain) => row.Init(gain.Name, gain.Value));
    }
}
