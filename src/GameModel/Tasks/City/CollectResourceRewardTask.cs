namespace Solvane.GameModel.Tasks;

/// <summary>Picks up a reward that lies in the city.</summary>
public sealed class CollectResourceRewardTask(ResourceReward resourceReward, City city) : AnsweredTask
{
    /// <summary>Several of a kind lie there, and each is another one.</summary>
    protected override bool IsMeantOnce => false;

    /// <summary>The command names the kind alone, so the first one of it that still lies in the city is meant on both sides.</summary>
    private ResourceReward? Next => city.resourceRewards.Find(reward => reward.Active && reward.subtype == resourceReward.subtype);

    public override bool Validate() => Player.GetCurrentPlayer()?.CanCollectResourceRewards() == true && Next != null;

    protected override NetCommand CreateNetCommand() => TaskCommand.City(WireWords.CollectResource)
        .Add(WireWords.CityUid, city.GetUniqueId())
        .Add(WireWords.ResourceRewardSubtype, resourceReward.subtype)
        .Recoverable()
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player || Next is not { Reward: { } reward } found)
            return;
        player.Controller?.GrantReward(reward, RewardSource.ResourceReward);
        found.Active = false;
        SharedPlayerUtils.Raise(hub => hub.InvokePlayerRewardEvent(new PlayerRewardLiteralEventArgs(reward, RewardSource.ResourceReward)));
    }
}
