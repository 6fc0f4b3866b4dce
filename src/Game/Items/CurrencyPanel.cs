namespace Solvane.Game.Items;

/// <summary>How much the player has of a currency, and how full its storage is.</summary>
public sealed class CurrencyPanel : Component
{
    private const long ShortenedPremium = 1_000_000;
    private const float GlowDuration = 0.6f;
    private const float ShineDuration = 0.25f;
    private static readonly Vector3 punchScale = new(0.25f);

    [Wired] public CurrencyType currencyType;
    [Wired] private Label currencyText = null!;
    [Wired] private Image currencyIcon = null!;

    /// <summary>How much fits into the storage; premium currency has none.</summary>
    [Wired] private Label? limitText;
    [Wired] private Slider? storageBar;

    private Material shine = null!;
    private RollingNumber amount = null!;
    private bool isAnimating;
    private double arrival;

    public CurrencyPanel()
    {
        // The buffer sums up what changes in one frame; only players of a session have it.
        this.Listen(() => Currencies?.GetEventBuffer()?.CurrencyChanged, (_, args) => OnChanged(args.subtype));
        this.Listen(
            () => Currencies is { } set && set.GetEventBuffer() == null ? set.CurrencyChanged : null,
            (sender, _) => OnChanged((sender as Currency)?.subtype ?? CurrencySubtype));
        this.Listen(hub => hub.StructureEvent, (_, _) => UpdateCurrency(false));
        // Outposts have room, too.
        this.Listen(hub => hub.CityEvent, (_, _) => UpdateCurrency(false));
        this.Listen(() => GameClient.Session?.PlayerInitEvent, (_, _) => UpdateCurrency(false));
        this.WhenLanguageChanges(() => UpdateCurrency(false));
    }

    private static CurrencySet? Currencies => Player.GetCurrentPlayer()?.CurrencySet;

    private string CurrencySubtype => CurrencyTypeConverter.Get(currencyType);

    public Image Icon => currencyIcon;

    public long GetCurrencyValue() => Currencies?.Quantity(CurrencySubtype) ?? 0;

    /// <summary>What the player has gained is flying here: the number runs when it arrives.</summary>
    public void Expect(float seconds)
    {
        arrival = Clock.Time + seconds;
        // What was kept back until the player takes it comes along.
        if (IsScheduled(nameof(ShowChange)))
            Schedule(nameof(ShowChange), seconds, ShowChange);
    }

    /// <param name="animate">Lets the number run and the icon shine, since the amount has changed.</param>
    public void UpdateCurrency(bool animate)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // What is still flying here does not count yet, whatever else is shown anew.
        long quantity = !animate && IsScheduled(nameof(ShowChange)) ? amount.Value : GetCurrencyValue();
        amount.Show(quantity, animate);
        ShowStorage(quantity, player.GetStorageLimit(CurrencySubtype));
        if (animate && !isAnimating)
            CurrencyIconFlash();
    }

    protected override void HandleCreated()
    {
        shine = currencyIcon.OwnMaterial();
        amount = new RollingNumber(currencyText, Write);
    }

    protected override void HandleEnabled() => UpdateCurrency(false);

    /// <summary>Leads to what brings more of it.</summary>
    private void OnButtonPress() => UIController.GetUIController()?.OpenSupplies(currencyType);

    private void OnChanged(string subtype)
    {
        if (subtype != CurrencySubtype)
            return;
        // What was spent is gone at once.
        if (arrival > Clock.Time && GetCurrencyValue() > amount.Value)
            Schedule(nameof(ShowChange), (float)(arrival - Clock.Time), ShowChange);
        else
            ShowChange();
    }

    private void ShowChange() => UpdateCurrency(true);

    private string Write(long quantity) => currencyType == CurrencyType.Shards && quantity < ShortenedPremium
        ? SharedCostUtils.LargeValueFormat(quantity)
        : TextUtils.DisplayShortenedValue(quantity);

    private void ShowStorage(long quantity, long limit)
    {
        if (limit <= 0)
            return;
        currencyText.Colour = quantity < limit ? TextUtils.mainColor : TextUtils.secondary2Color;
        limitText?.Text = "/ " + TextUtils.DisplayShortenedValue(limit);
        storageBar?.SetSilently(Math.Min(1, (float)quantity / limit));
    }

    private void CurrencyIconFlash()
    {
        isAnimating = true;
        currencyIcon.Transform.PunchScale(punchScale, GlowDuration, vibrato: 0, elasticity: 0.5f).OnComplete(() => isAnimating = false);
        new Sequence()
            .Append(shine.FloatTo("_Sat", 0.3f, ShineDuration))
            .Join(shine.FloatTo("_Val", 3, ShineDuration))
            .Append(shine.FloatTo("_Sat", 1, ShineDuration))
            .Join(shine.FloatTo("_Val", 1, ShineDuration))
            .BindTo(Object);
    }
}
