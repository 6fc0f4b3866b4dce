/*
 * Collects a reward in two stages: OnExecute only checks that the reward is still active, and the
 * grant waits for OnRequestReceived.
 */
namespace Solvane.ClientCore.Tasks;

/// <summary>Picks up a reward that lies in the city.</summary>
public sealed class CollectResourceRewardTask(ResourceReward resourceReward, City city) : BaseTask
{
    public override bool Validate() => Player.GetCurrentPlayer()?.CanCollectResourceRewards() == true;

    /// <summary>
    /// Changes nothing; a reward that is no longer active makes the task fail here.
    /// </summary>
    protected override bool OnExecute() => resourceReward.Active;

    protected override NetCommand CreateNetCommand() => TaskCommand.City(WireWords.CollectResource)
        .Add(WireWords.CityUid, city.GetUniqueId())
        .Add(WireWords.ResourceRewardSubtype, resourceReward.subtype)
        .Recoverable()
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        // Without a player or a reward nothing is granted, and the reward stays active.
        if (Player.GetCurrentPlayer() is not { } player || resourceReward.Reward is not { } reward)
            return;
        player.Controller?.GrantReward(reward, RewardSource.ResourceReward);
        // Once this is cleared, a further OnExecute for the same reward returns false.
        resourceReward.Active = false;
        SharedPlayerUtils.Raise(hub => hub.InvokePlayerRewardEvent(new PlayerRewardLiteralEventArgs(reward, RewardSource.ResourceReward)));
    }
}
