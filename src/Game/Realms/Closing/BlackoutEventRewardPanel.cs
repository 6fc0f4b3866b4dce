namespace Solvane.Game.Realms;

/// <summary>What the player's alliance has earned in the last event of a closing region.</summary>
public sealed class BlackoutEventRewardPanel : WindowPanel
{
    /// <summary>The last rank of each band that has a colour of its own.</summary>
    private static readonly int[] bands = [1, 10, 25, 50, 100];

    [Wired] private Label rankLabel = null!;
    [Wired] private Image rankIcon = null!;
    [Wired] private Label rewardValue = null!;
    [Wired] private Image rewardCurrencyIcon = null!;
    [Wired] private VisitRegionButton viewRegionButton = null!;

    public override bool BlockInput => true;

    /// <summary>Tells of the reward once the screen is free, if the player has one that is new.</summary>
    public static void CheckBlackoutEventReward(long targetRealmUid)
    {
        if (Validate())
        {
            UIController.ShowWhenFree<BlackoutEventRewardPanel>(
                window => window.Init(Player.GetCurrentPlayer()!, targetRealmUid), type: PanelType.Popup);
        }
    }

    public static bool Validate() =>
        Player.GetCurrentPlayer() is { LastAdminReward: not null } player
        && player.ShutdownAllianceRank >= 1 && player.ShutdownAllianceRank <= bands[^1]
        && player.News?.Exists(news => news.EventTime >= 1 && news.EventTime > player.lastSessionEndTs) == true;

    public void Init(Player player, long targetRealmUid)
    {
        if (player.LastAdminReward?.currencies.At(0) is { } currency)
        {
            rewardValue.Text = SharedCostUtils.LargeValueFormat(currency.Quantity);
            SpriteResourceUtils.SetBundleSprite(
                EnumUtils.GetCurrencySpriteName(currency.subtype) ?? SpriteUtils.Placeholder, rewardCurrencyIcon);
        }

        int rank = player.ShutdownAllianceRank;
        rankLabel.Text = SharedTextUtils.ToString(rank);
        int band = rank < 1 ? -1 : Array.FindIndex(bands, last => rank <= last);
        rankIcon.Colour = rankLabel.Colour = band < 0 ? Colour.White : TextUtils.SafeGetRankColour(band);
        viewRegionButton.Init(targetRealmUid);
    }
}
