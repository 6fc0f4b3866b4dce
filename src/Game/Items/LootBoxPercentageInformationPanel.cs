/*
 * Lists the random reward groups of a chest, each as a header with its chance, followed by its
 * rewards. Open looks the mold up by subtype, the first Init checks it and takes its description,
 * and the second builds the rows. Headers and rewards share one RowList, so that each reward is
 * added right after the header it belongs to.
 */
namespace Solvane.Game.Items;

/// <summary>What may be in a chest, and how likely it is.</summary>
[LanguageKeys]
public sealed class LootBoxPercentageInformationPanel : WindowPanel
{
    private const string PackText = "loot_box_pack";

    [Wired] private BundleContentsComponent scrollingHeaderTemplate = null!;
    [Wired] private BundleContentsComponent scrollingElementTemplate = null!;
    [Wired] private ScrollView listView = null!;
    [Wired] private UIRect scrollingPanel = null!;
    [Wired] private Label itemDescription = null!;

    private readonly RowList<BundleContentsComponent, object> elementList = new();

    /// <summary>Opens over the window that shows the chest.</summary>
    public static void Open(string lootBoxSubtype) => UIController.Show<LootBoxPercentageInformationPanel>(
        window => window.Init(MoldManager.Get()?.GetMold<ItemMold>(lootBoxSubtype)), PanelType.Popup);

    public void Init(ItemMold? lootBoxMold)
    {
        if (lootBoxMold == null)
        {
            elementList.Clear();
            LogUtils.LogError("Loot box does not exist");
            return;
        }

        // Logged, but not the end: the window still shows the description, with no groups below
        // it.
        if (lootBoxMold.contains_random is not { Length: > 0 })
            LogUtils.LogError("This loot box has no contains_random!");
        Init(ItemDetailsPanel.Describe((Item)lootBoxMold) ?? "", lootBoxMold.contains_random ?? []);
    }

    public void Init(string description, IEnumerable<RandomRewardMold?> randomRewards)
    {
        elementList.Clear();
        itemDescription.Text = description;
        int number = 0;
        // Null groups are dropped here and take no number. A group without a reward keeps its
        // header: if the second of three has none, the headers still count 1, 2, 3.
        foreach (RandomRewardMold group in randomRewards.OfType<RandomRewardMold>())
        {
            string chance = FormatUtils.DisplayDoublePercentage(group.chance);
            elementList.Add(
                scrollingPanel, scrollingHeaderTemplate, group, (row, _) => row.Init(LanguageContext.GetText(PackText, ++number), chance));
            if (group.reward is not { } reward)
                continue;
            foreach (RewardLine line in RewardLines.Of((Reward)reward))
                elementList.Add(scrollingPanel, scrollingElementTemplate, line,
                    (row, _) => row.Init(line.Name, DescribeQuantity(group, line.Quantity), line.SpriteName));
        }

        listView.VerticalNormalizedPosition = 1;
    }

    /// <summary>
    /// The group's bounds multiply the quantity of the reward: bounds of 1 and 3 on a quantity of
    /// 200 give a range from 200 to 600.
    /// </summary>
    private static string DescribeQuantity(RandomRewardMold group, long quantity)
    {
        (long low, long high) = (group.min_quantity * quantity, group.max_quantity * quantity);
        return low == high
            ? "x " + SharedCostUtils.LargeValueFormat(quantity)
            : $"x {SharedCostUtils.LargeValueFormat(low)} - {SharedCostUtils.LargeValueFormat(high)}";
    }
}
