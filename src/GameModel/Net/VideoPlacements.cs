namespace Solvane.GameModel.Net;

/// <summary>For what a video is watched, as the videos' service and the server call it.</summary>
public static class VideoPlacements
{
    public const string Hud = "HUD";
    public const string DoubleDailyReward = "DailyRewardDoubler";
    public const string DailyMissionReward = "DailyMissionReward";
    public const string DailyTrialDoubler = "DailyTrialDoubler";
}
