namespace Solvane.LocalServer.Commands;

/// <summary>Hears that a player has watched a video to its end. It stands in for the service that would tell so.</summary>
public sealed class VideoWatched : PlayerCommand
{
    private const string Prize = "video_reward";

    private static readonly string[] placements =
        [VideoPlacements.Hud, VideoPlacements.DoubleDailyReward, VideoPlacements.DailyMissionReward, VideoPlacements.DailyTrialDoubler];

    public override string Path => WireWords.Video + WireWords.Watched;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string placement = call.Parameters.Text(WireWords.Placement);
        if (call.World.Design.IsLive)
            return ServerReply.Failure(Error.ControlFailure, "This server believes the videos' own service alone.");
        if (!placements.Contains(placement) || !WatchedVideos.Add(call.Store, player, placement))
            return ServerReply.Failure(Error.ControlFailure, $"No video is paid for here: {placement}.");
        // The others are paid for when the player claims what they were watched for. The day may have ended with that meanwhile.
        if (placement == VideoPlacements.Hud
            || (placement == VideoPlacements.DailyTrialDoubler
                && !player.dailyTrials.Exists(one => one is { IsComplete: true, Claimed: false })))
        {
            // It doubles nothing later.
            WatchedVideos.Use(call.Store, player, placement);
            PlayerNews.Tell(call.Store, player, WireWords.PlayerReward, new JsonData
            {
                ["reward"] = MoldManager.Get()!.FindMold<RewardMold>(Prize)!.Write(MoldManager.Get()),
                ["source"] = (int)RewardSource.Offerwall,
            });
        }

        return ServerReply.Success();
    }
}
