/*
 * Gives other code one place to reach the windows for daily rewards, missions, challenges,
 * rankings and news. The challenge widget is a wired field, while each window is a property that
 * asks UIController.Window again whenever it is read. Nothing is cached here, and both forms can
 * be null, so callers must check before use.
 */
namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public ChallengeHUDPanel? eventsHudPanel;
    public DailyRewardPanel? dailyRewardPanel => UIController.Window<DailyRewardPanel>();
    public SpecialDailyRewardsPanel? specialDailyRewardsPanel => UIController.Window<SpecialDailyRewardsPanel>();
    public PeriodicRewardPanel? periodicRewardPanel => UIController.Window<PeriodicRewardPanel>();
    public DailyRewardGuidePanel? dailyRewardGuidePanel => UIController.Window<DailyRewardGuidePanel>();
    public MissionPanel? missionPanel => UIController.Window<MissionPanel>();
    public ChallengePanel? challengePanel => UIController.Window<ChallengePanel>();
    /// <summary>
    /// The lookup goes by the type argument, so renaming a property leaves its result unchanged.
    /// </summary>
    public ChallengeRewardPanel? challengeRewardPanel => UIController.Window<ChallengeRewardPanel>();
    public ChallengeContributorPanel? contributorPanel => UIController.Window<ChallengeContributorPanel>();
    public RankingsPanel? rankingsPanel => UIController.Window<RankingsPanel>();
    public RankingsCategoryPanel? rankingsCategoryPanel => UIController.Window<RankingsCategoryPanel>();
    public CasinoPanel? casinoPanel => UIController.Window<CasinoPanel>();
    public NewsPanel? newsPanel => UIController.Window<NewsPanel>();
}
