namespace Solvane.Game.Events;

/// <summary>Tells when a reward has brought premium currency, and what the player has won last time without hearing of it.</summary>
[LanguageKeys]
public sealed class RewardToastEventListener(Component owner) : SystemEventListener(owner)
{
    private const string WonLastTime = "won_last_time";

    public override void Start()
    {
        Listen(GameClient.Session?.SceneInitEvent, OnSceneInit);
        Listen(hub => hub.PlayerRewardEvent, OnPlayerReward);
    }

    private static void OnSceneInit(object? sender, EventArgs? args)
    {
        if (Player.GetCurrentPlayer() is not { untoldWinnings: { } winnings } player)
            return;
        BundleOpenedToastPanel.Tell(LanguageContext.GetText(WonLastTime), RewardLines.Of(winnings));
        player.untoldWinnings = null;
    }

    private static void OnPlayerReward(object? sender, PlayerRewardEventArgs args)
    {
        if (args is PlayerRewardLiteralEventArgs literal)
            literal.WhenAgreed(() => UIController.Part<PlayerRewardToastController>()?.AddToast(new PlayerRewardToast(literal.reward, literal.rewardSource)));
    }
}
