using Solvane.Game.Tutorials;

namespace Solvane.Game.Hud;

/// <summary>
/// Lets what the player collects in a window fly from their finger to where it is counted: currencies to their counters, items
/// to the button of the inventory.
/// </summary>
public sealed class RewardFlights : Component
{
    private const int MostSigns = 8;
    private const float SecondsBetween = 0.085f;

    /// <summary>So long a counter waits for what the player has been offered.</summary>
    private const float SecondsToTake = 60;

    /// <summary>What a player takes with a click. All else comes by itself, or has a window that shows it.</summary>
    private static readonly HashSet<RewardSource> collected =
    [
        RewardSource.Mission, RewardSource.Objective, RewardSource.DailyTrial, RewardSource.DailyReward, RewardSource.BonusDailyReward,
        RewardSource.PeriodicReward, RewardSource.ChallengeTier, RewardSource.ChallengePosition, RewardSource.BattlePassTier,
        RewardSource.NewsReward, RewardSource.PurchasableReward,
    ];

    [Wired] private CollectResourceTrailIndicator signTemplate = null!;

    public RewardFlights()
    {
        this.Listen(hub => hub.RewardGrantedEvent, (_, args) =>
        {
            if (collected.Contains(args.source))
                Fly(args.reward);
        });
        this.Listen(() => TutorialCompletePanel.Offered, (_, _) => GameHUD.Get()?.premiumCurrencyHUDPanel?.Expect(SecondsToTake));
        this.Listen(() => TutorialCompletePanel.Taken, (_, reward) => Fly(reward));
    }

    private static HudPeek? FindPlace(RewardLine line)
    {
        GameHUD? hud = GameHUD.Get();
        Component? place = line.Source is not Currency currency ? hud?.currentHUD?.itemsHUDPanel
            : currency.Premium ? hud?.premiumCurrencyHUDPanel
            : hud?.currentHUD?.mainCurrencyHUDPanel?.GetCurrencyPanelFromCurrencyType(CurrencyTypeConverter.Get(currency.subtype));
        return place?.Object is { ActiveInHierarchy: true } shown ? shown.Get<HudPeek>() : null;
    }

    private void Fly(Reward reward)
    {
        if (GameScene.Get()?.GetCanvas() is not { } canvas)
            return;
        Vector2 from = canvas.FromViewport(Input.Pointer / Application.ScreenSize);
        float delay = 0;
        foreach (RewardLine line in RewardLines.Of(reward).Order(RewardKind.Currency, RewardKind.Item).Max(MostSigns))
        {
            if (FindPlace(line) is not { } place)
                continue;
            place.Show(delay + CollectResourceTrailIndicator.Seconds);
            float arrival = delay + CollectResourceTrailIndicator.Arrival;
            place.Object.Get<CurrencyPanel>()?.Expect(arrival);
            place.Object.Get<ItemsHUDPanel>()?.Expect(arrival);
            SceneObject.Clone(signTemplate, Transform).Fly(line.SpriteName, from, place.Spot, scale: 1, delay);
            delay += SecondsBetween;
        }
    }
}
