/*
 * Offers two priced buttons that revive the hero, beside a countdown to its ReturnTime. Init
 * stores the hero, enabling the window starts the countdown, and its ticks work out both prices
 * anew from SecondsLeft. The window closes when the countdown ends or a purchase succeeds.
 */
namespace Solvane.Game.Heroes;

/// <summary>Brings the fallen hero back at once, for one of two currencies. Both prices fall with the time that is left.</summary>
[LanguageKeys]
public sealed class HeroRevivePanel : WindowPanel
{
    private const string MessageTag = "error_hero_revive_message";

    [Wired] private Label remainingTime = null!;
    [Wired] private Image heroAvatar = null!;
    [Wired] private PriceButton instantReviveShardButton = null!;
    [Wired] private PriceButton instantReviveAllianceCreditButton = null!;

    private readonly Countdown countdown;
    private Hero? hero;

    public HeroRevivePanel() => countdown = new Countdown(this, "RefreshReviveTimerAndCost") { Ticked = ShowPrices };

    public override bool BlockInput => true;

    /// <summary>
    /// Held at zero once the return time has passed, and also without a hero. With a ReturnTime of
    /// 1,000 and a server time of 940 it is 60; at 1,010 it is 0 and not -10.
    /// </summary>
    private long SecondsLeft => Math.Max(0, (hero?.ReturnTime ?? 0) - TimerManager.GetServerTimeSeconds());

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    public void Init(Hero fallen) => hero = fallen;

    protected override void HandleEnabled()
    {
        // Without an earlier Init no countdown starts, and so no ticks bring prices.
        if (hero == null)
            return;
        SpriteResourceUtils.SetHeroThumbnailSprite(hero.Icon, heroAvatar);
        countdown.Start(() => SecondsLeft, remainingTime, onEnd: CloseAlone);
    }

    private void ShowPrices()
    {
        Show(instantReviveShardButton, CurrencyExtensions.PremiumCurrency, SharedCostUtils.GetTimeCost(SecondsLeft, false));
        Show(instantReviveAllianceCreditButton, CurrencyType.Alliance, SharedCostUtils.GetReviveCost(SecondsLeft));
    }

    private void Show(PriceButton button, CurrencyType currency, long price)
    {
        string subtype = CurrencyTypeConverter.Get(currency);
        button.Show([new Cost("currency", subtype, price)], () => Revive(subtype));
    }

    private void Revive(string currency)
    {
        // The window is left only if Try returns true; otherwise it stays for another attempt.
        if (this.Try(new HeroReviveTask(hero, currency), explain: () => Notices.Error(MessageTag) != null))
            ActivityManager.Back();
    }
}
