namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public Component? eventsHudPanel;
    [Wired] public WindowPanel? dailyRewardPanel;
    [Wired] public WindowPanel? specialDailyRewardsPanel;
    [Wired] public WindowPanel? periodicRewardPanel;
    [Wired] public WindowPanel? dailyRewardGuidePanel;
    [Wired] public WindowPanel? missionPanel;
    [Wired] public WindowPanel? challengePanel;
    [Wired] public WindowPanel? challengeRewardPanel;
    [Wired] public WindowPanel? contributorPanel;
    [Wired] public WindowPanel? rankingsPanel;
    [Wired] public WindowPanel? rankingsCategoryPanel;
    [Wired] public WindowPanel? casinoPanel;
    [Wired] public WindowPanel? newsPanel;
}
