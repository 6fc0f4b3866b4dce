namespace Solvane.Game.Rewards;

/// <summary>
/// The wheel of the den. The server draws the prize; meanwhile a light jumps over the wheel, slows down and stops at it. Whoever closes the
/// window while it turns gets the prize as soon as it is drawn.
/// </summary>
[LanguageKeys]
public sealed class CasinoPanel : WindowPanel
{
    private const string FreeSpinTag = "spin_free_spin";
    private const string NotEnoughChipsTitleTag = "spin_nochips_title";
    private const string NotEnoughChipsMessageTag = "spin_nochips_message";
    private const string SpinNoHighRollerTag = "spin_no_high_roller";
    private const string HighRollerPriceTag = "spin_high_roller_price";
    private const string WonTag = "spin_won";
    private const int LoudestNote = 7;
    private const float SecondsAtPrize = 1;

    /// <summary>The prize blinks: it is lit, dark, lit and so on.</summary>
    private const int LooksAtPrize = 5;

    [Wired] private TabSet tabs = null!;
    [Wired] private UIRect ring = null!;
    [Wired] private CasinoRewardSlot slotTemplate = null!;
    [Wired] private SceneObject freeSpinMark = null!;
    [Wired] private SceneObject spinContainer = null!;
    [Wired] private SceneObject noHighRoller = null!;
    [Wired] private Label noHighRollerText = null!;
    [Wired] private SceneObject skipArea = null!;
    [Wired] private Label currencyText = null!;
    [Wired] private Label spinCostText = null!;
    [Wired] private SceneObject spinCost = null!;
    [Wired] private SceneObject spinCostIcon = null!;
    [Wired] private Button spinButton = null!;

    /// <summary>How long a prize stays lit at full speed, when the wheel stops, and by how much each step is slower.</summary>
    [Wired] private float startMoveSpeed = 0.06f;
    [Wired] private float minMoveSpeed = 0.3f;
    [Wired] private float moveSlowIncrement = 0.02f;

    private readonly CasinoWheel wheel = new();
    private bool highRollerMode;
    private bool spinning;
    private bool isStopping;
    private bool isSkipped;
    private string? targetSubtype;
    private Reward? spinReward;
    private int spinRewardQuantity;
    private RewardLines? prize;
    private Routine? turning;

    public CasinoPanel()
    {
        this.Listen(() => Player.GetCurrentPlayer()?.CurrencySet.CurrencyChanged, (sender, _) => CurrencyChanged(sender));
        this.Follow(hub => hub.MinigameEvent, UpdateSpinCost);
        this.WhenDayBegins(UpdateSpinCost);
    }

    public override bool BlockInput => true;

    private static string? Chips => SharedPlayerUtils.GetServiceNoErrors<ICostService>()?.GetCasinoCurrencySubtype();

    /// <summary>What was bought meanwhile may have opened the high stakes.</summary>
    public override void OnPanelRefresh() => ShowStakes();

    /// <summary>The game may have loaded anew between two spins. Whoever has no pass begins where they can play.</summary>
    protected override void HandleCreated() =>
        highRollerMode = StoredSettings.HighStakes.Value && Player.GetCurrentPlayer()?.HighSpinEnabled == true;

    protected override void HandleEnabled()
    {
        CurrencyChanged(null);
        tabs.Select(highRollerMode ? 1 : 0);
        ShowWheel();
        if (spinning)
            Turn();
    }

    /// <summary>The light stops with the window.</summary>
    protected override void HandleDisabled()
    {
        turning = null;
        if (isStopping)
            HandOver();
    }

    private void CurrencyChanged(object? sender)
    {
        if (sender is not Currency changed || changed.subtype == Chips)
            currencyText.Text = TextUtils.DisplayShortenedValue(Player.GetCurrentPlayer()?.CurrencySet.Quantity(Chips ?? "") ?? 0);
    }

    private void OnTab(int tab)
    {
        highRollerMode = StoredSettings.HighStakes.Value = tab == 1;
        ShowWheel();
    }

    private void ShowWheel()
    {
        Player? player = Player.GetCurrentPlayer();
        IReadOnlyList<RandomReward> prizes = (highRollerMode ? player?.highSpinRewards : player?.spinRewards) ?? [];
        wheel.Fill(ring, slotTemplate, prizes);
        ShowStakes();
        Lock(spinning);
        UpdateSpinCost();
    }

    private void ShowStakes()
    {
        bool isOpen = !highRollerMode || Player.GetCurrentPlayer()?.HighSpinEnabled == true;
        spinContainer.SetActive(isOpen);
        noHighRoller.SetActive(!isOpen);
        noHighRollerText.Text = LanguageContext.GetText(HighRollerPriceTag, TextUtils.DisplayShortenedValue(CasinoUtils.GetHighSpinCost()));
    }

    private void Lock(bool value)
    {
        ButtonUtils.ChangeButtonType(value ? ButtonType.Disabled : ButtonType.GreenActive, spinButton);
        skipArea.SetActive(value);
        spinCost.SetActive(!value);
        foreach (StandardTab tab in tabs.Tabs)
            tab.Interactable = !value;
    }

    private void UpdateSpinCost()
    {
        bool hasFreeSpin = Player.GetCurrentPlayer()?.HasFreeSpin() == true;
        freeSpinMark.SetActive(hasFreeSpin && highRollerMode);
        bool isFree = hasFreeSpin && !highRollerMode;
        spinCostIcon.SetActive(!isFree);
        spinCostText.Text = isFree
            ? LanguageContext.GetText(FreeSpinTag)
            : TextUtils.DisplayShortenedValue(highRollerMode ? CasinoUtils.GetHighSpinCost() : CasinoUtils.GetSpinCost());
    }

    private void OnSpinButton()
    {
        if (spinning || Player.GetCurrentPlayer() is not { } player || wheel.IsEmpty)
            return;
        switch (CasinoUtils.CanSpin(player, highRollerMode))
        {
            case SpinValidationResult.NotEnoughChips:
                Refuse(NotEnoughChipsTitleTag, NotEnoughChipsMessageTag);
                return;
            case SpinValidationResult.HighSpinNotEnabled:
                Refuse(SpinNoHighRollerTag, SpinNoHighRollerTag);
                return;
        }

        var task = new SpinTask(highRollerMode);
        task.SpinResultEvent.Add((_, result) => OnSpinResult(result));
        task.RequestFailedEvent.Add((_, _) => EndSpin());
        if (!this.Try(task))
            return;
        (spinning, isStopping, spinReward, targetSubtype) = (true, false, null, null);
        wheel.Start();
        Lock(true);
        Turn();
        SoundManager.instance?.PlayCasinoSpinSFX();
    }

    private static void Refuse(string title, string message)
    {
        Notices.Show(NotificationBoxStyle.Attention, title, message);
        SoundManager.instance?.PlayErrorSFX();
    }

    private void OnSpinResult(CasinoSpinEventArgs result)
    {
        (spinReward, spinRewardQuantity, targetSubtype) = (result.reward?.Reward, result.quantity, result.reward?.subtype);
        prize = UnseenPrize.Keep(spinReward == null ? [] : [spinReward.Multiply(spinRewardQuantity)]);
        isStopping = true;
        if (!IsActiveAndEnabled)
            HandOver();
        else if (isSkipped && turning != null)
            ShowSpinResult();
    }

    private void Turn()
    {
        isSkipped = false;
        turning = StartRoutine(AnimateSpin());
    }

    private IEnumerator<Wait> AnimateSpin()
    {
        int notes = 0;
        float seconds = startMoveSpeed;
        while (!isStopping || seconds < minMoveSpeed)
        {
            if (isStopping)
                seconds += moveSlowIncrement;
            notes += Chance.Int(1, 4);
            SoundManager.instance?.PlayCasinoNoteSFX(Math.Min((notes + 4) / 5, LoudestNote));
            wheel.ShowLight();
            yield return Wait.Seconds(seconds);
            wheel.Jump();
        }

        wheel.StopAt(targetSubtype);
        SoundManager.instance?.PlayCasinoStopSFX();
        for (int look = 0; look < LooksAtPrize; look++)
        {
            wheel.ShowLight(isOn: look % 2 == 0);
            yield return Wait.Seconds(SecondsAtPrize / LooksAtPrize);
        }

        ShowSpinResult();
    }

    private void ShowSpinResult()
    {
        wheel.StopAt(targetSubtype);
        if (TakePrize() is not { } won || UIController.Window<CasinoRewardPanel>() is not { } window)
            return;
        UnseenPrize.See(prize!);
        window.Init(won);
        ActivityManager.Show(window, PanelType.Popup, false);
    }

    /// <summary>Gives the prize to a player who has left the wheel.</summary>
    private void HandOver()
    {
        if (TakePrize() != null)
            ToastAreaPanel.Show<ClaimRewardToastPanel>(toast => toast.Init(prize!, WonTag));
    }

    private Reward? TakePrize()
    {
        Reward? won = spinReward;
        EndSpin();
        for (int time = 0; won != null && time < spinRewardQuantity; time++)
            Player.GetCurrentPlayer()?.Controller?.GrantReward(won, RewardSource.Spin);
        return won;
    }

    private void EndSpin()
    {
        StopRoutine(turning);
        (turning, spinning, isStopping, spinReward) = (null, false, false, null);
        if (this.IsGone())
            return;
        Lock(false);
        UpdateSpinCost();
    }

    /// <summary>A touch anywhere: the prize is shown as soon as it is known.</summary>
    private void OnSkip()
    {
        isSkipped = true;
        if (isStopping)
            ShowSpinResult();
    }

    /// <summary>To the pass that opens the high stakes.</summary>
    private void OnVisitShopClick() => ItemsPanel.OnCategoryButtonClickExternal(ShopCategoryType.Highspin);

    private void ShowCasinoChipPurchasePanel() => UIController.Show<CasinoBuyChipsPanel>();
}
