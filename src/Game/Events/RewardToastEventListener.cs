namespace Solvane.Game.Events;

/// <summary>
/// Tells when a reward has brought premium currency or troops that went into the shelter, what regular customers get on top, and what
/// the player has won last time without hearing of it.
/// </summary>
[LanguageKeys]
public sealed class RewardToastEventListener(Component owner) : SystemEventListener(owner)
{
    private const string WonLastTime = "won_last_time";
    private const string CustomerGift = "purchase_level_gift";

    public override void Start()
    {
        Listen(GameClient.Session?.SceneInitEvent, OnSceneInit);
        Listen(hub => hub.PlayerRewardEvent, OnPlayerReward);
        Listen(hub => hub.RewardGrantedEvent, OnRewardGranted);
    }

    private void OnSceneInit(object? sender, EventArgs? args)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        (RewardLines unseen, RewardLines untold) = (UnseenPrize.Recall(), RewardLines.Of(player.untoldWinnings ?? []));
        Tell(nameof(unseen), unseen);
        // The server tells of the same prize where it has not heard that the answer had arrived.
        if (RewardLines.InWords(untold) != RewardLines.InWords(unseen))
            Tell(nameof(untold), untold);
        player.untoldWinnings = null;
    }

    private void Tell(string call, RewardLines prizes)
    {
        string title = LanguageContext.GetText(WonLastTime);
        if (prizes.Count > BundleOpenedToastPanel.MaxDisplayedItems)
            DailyGreeting.AfterCity(Owner, call, () => List(title, prizes));
        else
            BundleOpenedToastPanel.Tell(title, prizes);
    }

    /// <summary>A notice would only count most of what a whole season has paid.</summary>
    private static void List(string title, RewardLines prizes) => UIController.ShowWhenFree<PurchasableRewardCompletePanel>(
        window =>
        {
            window.Init(prizes.PremiumFirst(), title, icon: null);
            UnseenPrize.See(prizes);
        },
        type: PanelType.Popup);

    /// <summary>Without a shelter they stand in the city. After a purchase, its window says where they are.</summary>
    private static void OnRewardGranted(object? sender, RewardGrantedEventArgs args)
    {
        if (args.source == RewardSource.PurchaseLevelup)
            BundleOpenedToastPanel.Tell(LanguageContext.GetText(CustomerGift), RewardLines.Of(args.reward));
        long troops = args.quantity * args.reward.units.Where(unit => !unit.IsDefenseUnit()).Sum(unit => unit.Quantity);
        if (troops > 0 && args.source != RewardSource.Purchase && Player.GetCurrentHome()?.GetStructureByBuildingSubtype(
            SharedPlayerUtils.GetService<IStructureService>()?.GetShelterSubtype()) != null)
            ToastAreaPanel.Show<BunkerMoveTroopsToastPanel>(toast => toast.Init(isRecall: false, troops));
    }

    private static void OnPlayerReward(object? sender, PlayerRewardEventArgs args)
    {
        if (args is PlayerRewardLiteralEventArgs literal)
            literal.WhenAgreed(() =>
                UIController.Part<PlayerRewardToastController>()?.AddToast(new PlayerRewardToast(literal.reward, literal.rewardSource)));
    }
}
