/*
 * Queues bare amounts of premium currency and puts each into a gold title on its turn, with no
 * message.
 */
namespace Solvane.Widgets;

/// <summary>The player has got premium currency.</summary>
public sealed class PremiumCurrencyToastPanel : QueuedToastPanel<long>
{
    public void Init(long amount) => Enqueue(amount);

    protected override void SetDetails(long amount) => Show(new ToastSpec(
        LanguageContext.GetText("premium_currency_toast_details", SharedCostUtils.LargeValueFormat(amount)),
        Sprite: "currency_premium",
        Style: ToastStyle.Gold));
}
