namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public ChallengeHUDPanel? eventsHudPanel;
    public WindowPanel? dailyRewardPanel => UIController.Window("DailyRewardPanel");
    public WindowPanel? specialDailyRewardsPanel => UIController.Window("SpecialDailyRewardsPanel");
    public WindowPanel? periodicRewardPanel => UIController.Window("PeriodicRewardPanel");
    public WindowPanel? dailyRewardGuidePanel => UIController.Window("DailyRewardGuidePanel");
    public MissionPanel? missionPanel => UIController.Window<MissionPanel>();
    public ChallengePanel? challengePanel => UIController.Window<ChallengePanel>();
    public ChallengeRewardPanel? challengeRewardPanel => UIController.Window<ChallengeRewardPanel>();
    public ChallengeContributorPanel? contributorPanel => UIController.Window<ChallengeContributorPanel>();
    public WindowPanel? rankingsPanel => UIController.Window("RankingsPanel");
    public WindowPanel? rankingsCategoryPanel => UIController.Window("RankingsCategoryPanel");
    public WindowPanel? casinoPanel => UIController.Window("CasinoPanel");
    public WindowPanel? newsPanel => UIController.Window("NewsPanel");
}
