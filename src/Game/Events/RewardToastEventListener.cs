namespace Solvane.Game.Events;

/// <summary>Tells when a reward has brought premium currency.</summary>
public sealed class RewardToastEventListener(Component owner) : SystemEventListener(owner)
{
    public override void Start() => Listen(hub => hub.PlayerRewardEvent, OnPlayerReward);

    private static void OnPlayerReward(object? sender, PlayerRewardEventArgs args)
    {
        if (args is PlayerRewardLiteralEventArgs literal)
            literal.WhenAgreed(() => UIController.Part<PlayerRewardToastController>()?.AddToast(new PlayerRewardToast(literal.reward, literal.rewardSource)));
    }
}
