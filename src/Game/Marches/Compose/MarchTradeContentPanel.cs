using System.Globalization;
using static Solvane.ClientCore.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>What an ally is sent.</summary>
public sealed class MarchTradeContentPanel : SolvaneContentPanel
{
    [Wired] private Label totalAmountText = null!;
    [Wired] private Slider totalAmountSlider = null!;
    [Wired] private Label taxAmountText = null!;
    [Wired] private Label taxRateText = null!;
    [Wired] private Label receiverName = null!;
    [Wired] private BalancedSliderController sliderController = null!;
    [Wired] private Button continueButton = null!;

    private StagingMarch? stagingMarch;

    public void PopulatePanel(StagingMarch march)
    {
        stagingMarch = march;
        if (march.GetTarget<City>() is not { } city)
            receiverName.Text = GetText("unknown_text");
        else if (city.Owner?.GetDisplayName() is { } name)
            receiverName.Text = Label.Escape(name);
        RefreshTradePanel();
    }

    /// <summary>Nothing is sent any more.</summary>
    public void RefreshTradePanel()
    {
        sliderController.Clear();
        Refresh();
    }

    protected override void SetHeader() => GetWindow()?.SetHeaderText(GetText("trade_send_resources"), true);

    protected override void HandleCreated()
    {
        foreach (BalancedSlider slider in sliderController.GetSliders())
            slider.Changed.Add(Refresh);
    }

    private void Refresh()
    {
        long total = sliderController.GetTotalAmount();
        long capacity = (long)(Player.GetCurrentPlayer()?.GetStatValue("march_currency_capacity") ?? 0);
        double rate = MarchTradeSelectionPanel.TaxRate;
        taxRateText.Text = string.Format(CultureInfo.CurrentCulture, "{0:0.#}%", rate * 100);
        totalAmountText.Text = $"{TextUtils.DisplayShortenedValue(total)}/{TextUtils.DisplayShortenedValue(capacity)}";
        totalAmountSlider.SetSilently((float)GameMath.Share(total, capacity));
        taxAmountText.Text = SharedCostUtils.LargeValueFormat(GameMath.Ceiling(rate * total));
        ButtonUtils.ChangeButtonType(total < 1 ? ButtonType.Disabled : ButtonType.PrimaryActive, continueButton);
    }

    private void OnResetClick() => RefreshTradePanel();

    private void OnTaxInfoButtonClick() => ActivityManager.Show(GlobalWindowFactory.Instance?.GetTradeTaxHelpWindow(), PanelType.Popup, true);

    private void OnContinueClick()
    {
        March march = stagingMarch!.March!;
        march.currencies.Clear();
        if (sliderController.GetTotalAmount() < 1)
            return;
        foreach (MarchTradeSelectionPanel row in sliderController.GetSliders().OfType<MarchTradeSelectionPanel>().Where(row => row.GetAmount() > 0))
            march.AdjustCurrency(row.CurrencySubtype, row.GetAmount());
        MarchSteps.Confirm(stagingMarch);
    }
}
