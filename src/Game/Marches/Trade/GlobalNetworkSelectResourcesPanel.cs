/*
 * Lets the player divide a delivery among currency sliders that share one room, and shows total,
 * capacity and tax. Slider changes, resets and changes of money or bonuses end in
 * OnResourceLoadChange, which works out the texts and the continue button anew. The owning window
 * calls Init to start over, SetTradingPartner to change just the receiver, and Load to put the
 * amounts into a march.
 */
using System.Globalization;

namespace Solvane.Game.Marches;

/// <summary>What an ally is sent. The tax comes on top.</summary>
public sealed class GlobalNetworkSelectResourcesPanel : Component
{
    [Wired] private Label totalAmountText = null!;
    [Wired] private Slider totalAmountSlider = null!;
    [Wired] private Label taxAmountText = null!;
    [Wired] private Label taxRateText = null!;
    [Wired] private Label receiverName = null!;
    [Wired] private BalancedSliderController sliderController = null!;
    [Wired] private Button continueButton = null!;

    public GlobalNetworkSelectResourcesPanel()
    {
        this.WhenBonusesChange(KeepWithinRoom);
        // Raiders may take some of it, and the rest still fits.
        this.WhenMoneyChanges(KeepWithinRoom);
    }

    private IEnumerable<MarchTradeSelectionPanel> Rows => sliderController.GetSliders().OfType<MarchTradeSelectionPanel>();

    /// <summary>The player is done with it.</summary>
    [Wired("onContinue")] public Signal Continued { get; } = new();

    /// <summary>Nothing is sent any more.</summary>
    /// <param name="receiver">Who gets it; null for nobody yet.</param>
    public void Init(Player? receiver)
    {
        SetTradingPartner(receiver);
        OnResetAllButtonClick();
    }

    /// <summary>
    /// Leaves the sliders alone, so that the player can go back and choose another ally without
    /// loading again.
    /// </summary>
    public void SetTradingPartner(Player? receiver) => receiverName.Text = PlayerTexts.GetName(receiver);

    public long GetLoadedResourceValue() => sliderController.GetTotalAmount();

    /// <summary>Gives a march what was chosen, in place of what it had.</summary>
    public void Load(March march)
    {
        march.currencies.Clear();
        // Rows at 0 are passed over. The amount is loaded without its tax, which this panel only
        // displays.
        foreach (MarchTradeSelectionPanel row in Rows.Where(row => row.GetAmount() > 0))
            march.AdjustCurrency(row.CurrencySubtype, row.GetAmount());
    }

    protected override void HandleCreated()
    {
        // Subscribes on creation and not on enabling, where each return to the panel would add
        // another handler.
        foreach (BalancedSlider slider in sliderController.GetSliders())
            slider.Changed.Add(OnResourceLoadChange);
    }

    private void KeepWithinRoom()
    {
        sliderController.KeepWithinRoom();
        // Called even if no slider had to move, because the capacity and the tax rate may have
        // changed by themselves.
        OnResourceLoadChange();
    }

    private void OnResourceLoadChange()
    {
        long total = GetLoadedResourceValue();
        long capacity = (long)(Player.GetCurrentPlayer()?.GetStatValue("march_currency_capacity") ?? 0);
        // The rate is a fraction: 0.125 becomes 12.5 and reads "12.5%", while 0.1 reads "10%"
        // without a decimal. The percent sign stands outside the placeholder, so it does not
        // multiply again.
        taxRateText.Text = string.Format(CultureInfo.CurrentCulture, "{0:0.#}%", MarchTradeSelectionPanel.TaxRate * 100);
        totalAmountText.Text = $"{TextUtils.DisplayShortenedValue(total)}/{TextUtils.DisplayShortenedValue(capacity)}";
        totalAmountSlider.SetSilently((float)GameMath.Share(total, capacity));
        // Adds up the tax of the single rows instead of applying the rate to the total.
        taxAmountText.Text = SharedCostUtils.LargeValueFormat(Rows.Sum(row => row.Tax));
        // The same minimum of 1 that TradePanel checks again before it sends, since the amount can
        // drop in between.
        ButtonUtils.ChangeButtonType(total < 1 ? ButtonType.Disabled : ButtonType.PrimaryActive, continueButton);
    }

    private void OnResetAllButtonClick()
    {
        sliderController.Clear();
        OnResourceLoadChange();
    }

    private void OnTaxInfoButtonClick() =>
        ActivityManager.Show(GlobalWindowFactory.Instance?.GetTradeTaxHelpWindow(), PanelType.Popup, true);

    private void OnContinueClick() => Continued.Raise();
}
