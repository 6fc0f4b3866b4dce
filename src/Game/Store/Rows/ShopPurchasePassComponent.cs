namespace Solvane.Game.Store;

/// <summary>The pass of a season, whose prizes can be looked through before it is bought. It tells how long the season lasts.</summary>
public sealed class ShopPurchasePassComponent : ShopPurchaseBaseComponent
{
    private readonly Countdown countdown;

    [Wired] private Label timeLabel = null!;

    public ShopPurchasePassComponent() => countdown = new Countdown(this);

    public override void Init(Purchase purchase, Sale? sale)
    {
        base.Init(purchase, sale);
        SeasonStanding? standing = Player.GetCurrentPlayer() is { } player ? SeasonStanding.Of(player) : null;
        timeLabel.Transform.Parent!.Object.SetActive(standing != null);
        if (standing != null)
            countdown.Until(() => standing.Season.EndTime, timeLabel, () => Init(purchase, sale));
    }

    /// <summary>Its shelf may have been out of sight, also while one season followed the other.</summary>
    protected override void HandleEnabled()
    {
        if (Purchase != null)
            Init(Purchase, Sale);
    }

    private void ViewPrizes() => SeasonPrizes.Open();
}
