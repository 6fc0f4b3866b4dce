/*
 * Shows the time left until the selected list changes and, for the two mission tabs, offers an
 * item that brings new missions. Init sets the tab, on which the timer, the offer and the item
 * lookup depend. While enabled, the panel rewrites the timer each second. The expanded part is
 * filled by ShowItem, which runs when it is unfolded and again when items change, and offers
 * either to use an owned item or to buy one.
 */
namespace Solvane.Game.Missions;

/// <summary>Tells when a list changes. New missions can also be had at once, for an item.</summary>
[LanguageKeys]
public sealed class MissionRefreshPanel : Component
{
    private const string TimeKey = "mission_refreshtime_text";
    private const string HaveKey = "have_text";

    private static readonly Dictionary<MissionPanel.PanelType, string> items = new()
    {
        [MissionPanel.PanelType.DailyMissions] = "new_missions_category1",
        [MissionPanel.PanelType.AllianceMissions] = SharedItemDefines.NewAllianceMissionsItem,
    };

    [Wired] private Label refreshTimerLabel = null!;
    [Wired] private Label collectNote = null!;
    [Wired] private Button expandPanelButton = null!;
    [Wired] private UIRect expandedPanel = null!;
    [Wired] private Image refreshItemImage = null!;
    [Wired] private Label refreshMissionsLabel = null!;
    [Wired] private Label refreshMissionsDescription = null!;
    [Wired] private Label itemsHaveLabel = null!;
    [Wired] private Button useItemButton = null!;
    [Wired] private PriceButton buyItemButton = null!;

    private MissionPanel.PanelType shown;

    public MissionRefreshPanel()
    {
        this.WhenItemsChange(ShowItem);
        this.Follow(hub => hub.AllianceEvent, () => Offer(expandedPanel.Object.ActiveSelf));
    }

    /// <summary>
    /// False for Objective and Routine, which have no entry in items. The alliance tab also needs
    /// an alliance, and a missing player counts as having none, because null is not true.
    /// </summary>
    private bool HasItem =>
        items.ContainsKey(shown) && !(shown == MissionPanel.PanelType.AllianceMissions && Player.GetCurrentPlayer()?.HasAlliance() != true);

    /// <param name="panelType">The list that is looked at.</param>
    public void Init(MissionPanel.PanelType panelType)
    {
        // Set before the calls below, since Offer and UpdateRefreshTimer both read it.
        shown = panelType;
        Object.SetActive(panelType != MissionPanel.PanelType.Objective);
        // Missions wait until they are collected. So do trials, but then no new one comes in their place.
        collectNote.Object.SetActive(panelType == MissionPanel.PanelType.Routine);
        Offer(isExpanded: false);
        UpdateRefreshTimer();
    }

    protected override void HandleEnabled() => this.EachSecond(nameof(UpdateRefreshTimer), UpdateRefreshTimer);

    protected override void HandleDisabled() => Cancel(nameof(UpdateRefreshTimer));

    private void Offer(bool isExpanded)
    {
        expandPanelButton.Object.SetActive(HasItem);
        expandedPanel.Object.SetActive(isExpanded && HasItem);
    }

    private void UpdateRefreshTimer()
    {
        long next = shown == MissionPanel.PanelType.Routine
            ? CommonTimeUtils.GetMidnight()
            : Player.GetCurrentPlayer()?.Controller?.GetMissionController().GetNextMissionRefresh() ?? 0;
        // Clamped so that a moment already past shows no negative time: with next at 1000, a
        // server time of 940 leaves 60, and 1010 leaves 0. Without a controller next is 0, which
        // also leaves 0.
        long left = Math.Max(0, next - TimerManager.GetServerTimeSeconds());
        refreshTimerLabel.Text = LanguageContext.GetText(TimeKey, TimeUtils.GetTimeDurationText(left));
    }

    private void ExpandPanelOnClick()
    {
        expandedPanel.Object.SetActive(!expandedPanel.Object.ActiveSelf);
        // Comes after the toggle, as ShowItem returns early while the panel is folded.
        ShowItem();
    }

    private void ShowItem()
    {
        // The order of the two checks matters. Offer unfolds the panel just for tabs with an item,
        // so the lookup is not reached for Objective or Routine, where the missing key would
        // throw.
        if (!expandedPanel.Object.ActiveSelf || Item.Create(items[shown], 1) is not { } item)
            return;
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetItemSpriteName(item.subtype), refreshItemImage);
        refreshMissionsLabel.Text = LanguageContext.GetServerLanguageEntry(item.Name) ?? "";
        bool isInVain = ItemUtils.HasAllOf(item);
        refreshMissionsDescription.Text = isInVain
            ? ItemPlaces.GetHint(item)
            : GameScene.GetItemDescription(EnumUtils.GetItemTypeFromSubtype(item.subtype)) ?? "";

        int owned = Player.GetCurrentPlayer()?.Inventory.Quantity(item.subtype) ?? 0;
        itemsHaveLabel.Object.SetActive(owned > 0);
        itemsHaveLabel.Text = LanguageContext.GetText(HaveKey) + owned;
        useItemButton.Object.SetActive(owned > 0 && !isInVain);

        int price = item.GetItemCostIndex(CurrencyType.Shards);
        IReadOnlyList<Cost> costs = price < 0 ? [] : item.GetCosts(price) ?? [];
        // Using and buying exclude each other: with 3 owned the use button shows, with 0 the buy
        // button, provided there is a cost in Shards. When the item would be in vain, neither
        // does.
        buyItemButton.Object.SetActive(owned == 0 && costs.Count > 0 && !isInVain);
        buyItemButton.Show(costs, () => this.Try(new BuyItemTask(item.subtype, price, ActionLocation.Trials, ActionType.Buy)));
    }

    private void UseItemOnClick()
    {
        // The panel folds only when Try reports success; otherwise it stays open for another
        // attempt.
        if (Player.GetCurrentPlayer()?.Inventory.Get(items[shown]) is { } item
            && this.Try(new UsePlayerItemTaskSLV(item, ActionType.TrialRefresh, ActionLocation.Trials)))
            expandedPanel.Object.SetActive(false);
    }
}
