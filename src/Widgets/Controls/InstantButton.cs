namespace Solvane.Widgets;

/// <summary>Offers to have at once, for premium currency, what would take its time.</summary>
public sealed class InstantButton : Component
{
    [Wired] private Button button = null!;
    [Wired] private Label captionText = null!;
    [Wired] private Image priceIcon = null!;
    [Wired] private Label priceText = null!;

    public Button Button => button;

    /// <param name="look">Of the button.</param>
    /// <param name="caption">On the button.</param>
    /// <param name="price">In premium currency; null when it is not for sale.</param>
    public void Show(ButtonType look, string caption, long? price)
    {
        ButtonUtils.ChangeButtonType(look, button);
        captionText.Text = caption;
        bool isForSale = price is { } asked && SharedCostUtils.IsForSale(asked);
        priceIcon.Object.SetActive(isForSale);
        priceText.Object.SetActive(isForSale);
        priceText.Text = TextUtils.DisplayShortenedValue(price ?? 0);
    }
}
