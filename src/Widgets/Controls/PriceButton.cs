namespace Solvane.Widgets;

/// <summary>
/// A button that costs something. The price is red while the player cannot pay it; touched then, the button says what is missing instead
/// of acting.
/// <code>buyButton.Show(item.GetCosts(0), () => Buy(item));</code>
/// </summary>
[LanguageKeys]
public sealed class PriceButton : Component
{
    private const string MissingTitle = "unable_to_buy_text";
    private const string MissingMessage = "error_not_enough_currency_text";

    [Wired] private Button button = null!;
    [Wired] private Label priceText = null!;
    [Wired] private Image priceIcon = null!;

    private IReadOnlyList<Cost> costs = [];
    private Action? onClick;

    public PriceButton() => this.WhenMoneyChanges(Refresh);

    public Button Button => button;

    /// <summary>Says of what the player needs more to pay, and where it comes from. False when nothing is missing.</summary>
    public static bool TellMissing(IReadOnlyList<Cost> costs)
    {
        if (Player.GetCurrentPlayer() is not { } player || costs.GetMissingCost(player) is not { } missing)
            return false;
        string title = LanguageContext.GetText(MissingTitle);
        string message = LanguageContext.GetText(MissingMessage, missing.GetTranslatedName());
        if (missing.TargetSubtype == SharedCurrencyDefines.PremiumCurrencySubtype)
            ShardOffer.Show(title, message);
        else
            NotificationBox.Show(title, $"{message}\n{FindOrigin(missing)}".TrimEnd(), NotificationBoxStyle.Attention);
        SoundManager.instance?.PlayErrorSFX();
        return true;
    }

    /// <param name="newCosts">The first one is shown; all must be met.</param>
    /// <param name="onPaid">What the button does.</param>
    /// <param name="look">How it looks; the price keeps its own colour.</param>
    public void Show(IReadOnlyList<Cost> newCosts, Action onPaid, ButtonType look = ButtonType.ListedPrice)
    {
        Offer(newCosts, onPaid);
        ShowAs(look);
        Refresh();
    }

    /// <summary>Offers what the player has already: a word in place of the price.</summary>
    public void ShowOwned(string text, Action onUse)
    {
        Offer([], onUse);
        ShowAs(ButtonType.PrimaryActive);
        Refresh();
        priceText.Text = text;
    }

    protected override void HandleCreated() => button.Clicked.Add(OnButtonClick);

    protected override void HandleEnabled()
    {
        Input.NoteRenewed(Object);
        Refresh();
    }

    /// <summary>Whoever uses one after the other does not mean to buy the next, and who buys one may want to keep it.</summary>
    private void Offer(IReadOnlyList<Cost> newCosts, Action action)
    {
        if ((newCosts.Count > 0) != (costs.Count > 0))
            Input.NoteRenewed(Object);
        (costs, onClick) = (newCosts, action);
        priceText.Colour = TextUtils.mainColor;
    }

    private void Refresh()
    {
        priceIcon.Object.SetActive(costs.Count > 0);
        if (costs.Count == 0)
            return;
        Cost price = costs[0];
        priceText.Colour = FindMissing(costs) == null ? TextUtils.mainColor : TextUtils.problemColor;
        priceText.Text = TextUtils.Price(price.Quantity);
        SpriteResourceUtils.SetCostSprite(price, priceIcon);
    }

    private static Cost? FindMissing(IEnumerable<Cost> costs) =>
        Player.GetCurrentPlayer() is { } player ? costs.FirstOrDefault(cost => !cost.CheckCostMet(player, 1)) : null;

    private static string? FindOrigin(Cost missing) =>
        missing.IsCurrency() ? GameScene.GetCurrencyDescription(CurrencyTypeConverter.Get(missing.TargetSubtype)) : null;

    private void ShowAs(ButtonType look)
    {
        Sprite? disabled = button.Looks.DisabledSprite;
        ButtonUtils.SetButtonBackground(look, button);
        button.Looks.DisabledSprite = disabled;
    }

    private void OnButtonClick()
    {
        if (TellMissing(costs))
            return;
        SoundManager.instance?.PlayButtonSFX(costs.Count > 0 ? ButtonManager.ButtonType.Buy : ButtonManager.ButtonType.Use);
        onClick?.Invoke();
    }
}
