/*
 * Builds a grid with one row for each tier of the running season: the points it needs, its reward
 * and its premium reward. Open hands the panel a builder instead of a finished grid, so the rows
 * come from the standing found when the builder runs.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Missions;

/// <summary>All that a season pays for its points, with the pass and without it.</summary>
[LanguageKeys]
public static class SeasonPrizes
{
    private const string Points = "season_points";
    private const string Prize = "season_prize";
    private const string About = "season_prizes_about";

    /// <summary>Prizes of several things need two lines.</summary>
    private const float RowHeight = 76;

    /// <summary>Does nothing while no season runs.</summary>
    public static void Open()
    {
        // The standing found at opening is the fallback for when the builder runs and finds no
        // player or season any more, so List gets no null.
        if (Find() is { } season)
            ExtendedInfoPanel.Open(() => List(Find() ?? season));
    }

    private static SeasonStanding? Find() => Player.GetCurrentPlayer() is { } player ? SeasonStanding.Of(player) : null;

    private static LevelGrid List(SeasonStanding standing)
    {
        string name = GetServerLanguageEntry(standing.Season.Name) ?? "";
        LevelColumn<BattlePassTier>[] columns =
        [
            new(GetText(Points), tier => SharedCostUtils.LargeValueFormat(tier.PointsRequired)),
            new(GetText(Prize), tier => RewardLines.InWords(RewardLines.Of(tier.Reward))),
            new("+ " + name, tier => RewardLines.InWords(RewardLines.Of(tier.PremiumReward))),
        ];
        // Tiers are numbered from 1 while the index starts at 0, so the tier at index 4 becomes
        // row 5.
        return LevelColumn<BattlePassTier>.ToGrid(
            name, columns, standing.Season.tiers.Select((tier, index) => (index + 1, tier)), standing.Reached) with
        {
            Description = GetText(About),
            SpriteName = PurchaseLooks.SeasonPass,
            RowHeight = RowHeight,
        };
    }
}
