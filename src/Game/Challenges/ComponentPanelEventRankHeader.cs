/*
 * Lays out the rewards of one band in a grid that folds. Init must run first: it sorts the rewards
 * into lines, remembers the height of one row and ends with the folded view. A tap on the
 * view-more button then flips isExpanded and sends either the full list or the short one to Show,
 * which refills the cells, swaps the glyph and sets the height.
 */
namespace Solvane.Game.Challenges;

/// <summary>Heads the places of a band and tells what they pay: at first the two main things, on request all.</summary>
public sealed class ComponentPanelEventRankHeader : Component
{
    private const int PerRow = 3;

    [Wired] private RankMedal iconSprite = null!;
    [Wired] private Label rankHeaderText = null!;
    [Wired] private RewardItemPanel eventReward = null!;
    [Wired] private UIRect gridlayout = null!;
    [Wired] private Button viewMoreButton = null!;
    [Wired] private Image viewMoreIcon = null!;
    [Wired] private UIRect noReward = null!;

    private readonly RowList<RewardItemPanel, RewardLine> activeRewards = new();
    private RewardLines rewards = RewardLines.Of((Reward?)null);
    private bool isExpanded;
    private float rowHeight;

    /// <param name="challenge">Whose band it is.</param>
    /// <param name="bonus">What the band pays.</param>
    /// <param name="headerNum">The number of the band from 0.</param>
    /// <param name="label">Names its places.</param>
    /// <param name="noBonus">For those behind the last band, who get nothing.</param>
    public void Init(Challenge challenge, ChallengePositionBonus bonus, int headerNum, string label, bool noBonus)
    {
        if (bonus.Reward == null)
            LogUtils.LogError($"Can't find reward for header - {headerNum} of {challenge.subtype}");
        rankHeaderText.Text = label;
        // Bands past the end of the colour table share its last colour; places without a bonus get
        // null, which leaves the medal unfilled.
        iconSprite.Show(noBonus ? null : TextUtils.SafeGetRankColour(Math.Min(headerNum, TextUtils.RankColours.Length - 1)));
        rewards = RewardLines.Of(noBonus ? null : bonus.Reward).Order(RewardKind.Unit, RewardKind.Currency, RewardKind.Item);
        noReward.Object.SetActive(rewards.Total == 0);
        viewMoreButton.Object.SetActive(rewards.Total > 2);
        // Read before RetractHeader, because Show overwrites this same property with a multiple of
        // it.
        rowHeight = Object.Get<LayoutElement>()!.PreferredHeight;
        RetractHeader();
    }

    private void RetractHeader()
    {
        // A unit goes before an item, and whichever of goods and currency is missing drops out, so
        // zero to two cells remain.
        RewardLine? goods = rewards.FirstOrDefault(one => one.Kind == RewardKind.Unit)
            ?? rewards.FirstOrDefault(one => one.Kind == RewardKind.Item);
        RewardLine? currency = rewards.FirstOrDefault(line => line.Kind == RewardKind.Currency);
        Show([.. new[] { goods, currency }.OfType<RewardLine>()], "glyph_plus");
    }

    private void ExpandHeader() => Show([.. rewards], "glyph_minus");

    private void Show(IReadOnlyList<RewardLine> shown, string glyph)
    {
        activeRewards.Fill(gridlayout, eventReward, shown, (cell, line) => cell.Init(line.SpriteName, line.ShortQuantity, line.Details));
        SpriteResourceUtils.SetBundleSprite(glyph, viewMoreIcon);
        // Rounds up to whole rows: 4 lines give (4 + 3 - 1) / 3 = 2 rows, and no lines still keep
        // the height of one.
        Object.Get<LayoutElement>()!.PreferredHeight = rowHeight * Math.Max(1, (shown.Count + PerRow - 1) / PerRow);
    }

    private void OnViewMoreClicked()
    {
        isExpanded = !isExpanded;
        if (isExpanded)
            ExpandHeader();
        else
            RetractHeader();
    }
}
