/*
 * Common part of the windows that offer VIP items: a head with level and status over a list of
 * items. Enabling the window draws both, while VIP events redraw only the head through
 * UpdateInfoPanel. Subclasses supply the list with FindItems and their own part of the head with
 * ShowStatus.
 */
namespace Solvane.Game.CityPanels;

/// <summary>Items for VIP, to use or to buy, under what they help with.</summary>
public abstract class VipBuyPanel : WindowPanel
{
    [Wired] private ScrollElementShopExpanded panelTemplate = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private Label vipRank = null!;
    [Wired] private Image vipRankGlow = null!;
    [Wired] private Label vipActiveLabel = null!;

    private readonly RowList<ScrollElementShopExpanded, Item> shopItems = new();

    protected VipBuyPanel() => this.Follow(hub => hub.VipEvent, UpdateInfoPanel);

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    protected abstract IEnumerable<Item> FindItems();

    /// <summary>Shows how things stand, and tells it in a few words.</summary>
    protected abstract string ShowStatus(Player player, bool isActive);

    protected override void HandleEnabled()
    {
        UpdateInfoPanel();
        shopItems.Fill(scrollView, panelTemplate, FindItems(), (row, item) => row.Init(item, isEffectShown: true));
    }

    protected void UpdateInfoPanel()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        bool isActive = player.IsVipActive();
        vipRank.Text = $"{player.GetDisplayVipLevel()}";
        vipRankGlow.Object.SetActive(isActive);
        // ShowStatus does more than return text: subclasses also set their own labels and timers
        // in it, so it has to run at every update.
        vipActiveLabel.Text = ShowStatus(player, isActive);
        vipActiveLabel.Colour = isActive ? TextUtils.orangeColor : TextUtils.inactiveColor;
    }
}
