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

    /// <summary>The spin whose prize the player has yet to get; null while the wheel stands still.</summary>
    private Spin? spin;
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
        if (spin != null)
            Turn(spin);
    }

    /// <summary>The light stops with the window.</summary>
    protected override void HandleDisabled()
    {
        turning = null;
        if (spin is { Drawn: { } prize })
            HandOver(prize);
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
        Lock(spin != null);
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
        if (spin != null || Player.GetCurrentPlayer() is not { } player || wheel.IsEmpty)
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
        var begun = new Spin();
        task.SpinResultEvent.Add((_, result) => OnSpinResult(begun, result));
        task.RequestFailedEvent.Add((_, _) => EndSpin());
        if (!this.Try(task))
            return;
        spin = begun;
        wheel.Start();
        Lock(true);
        Turn(begun);
        SoundManager.instance?.PlayCasinoSpinSFX();
    }

    private static void Refuse(string title, string message)
    {
        Notices.Show(NotificationBoxStyle.Attention, title, message);
        SoundManager.instance?.PlayErrorSFX();
    }

    private void OnSpinResult(Spin begun, CasinoSpinEventArgs result)
    {
        Reward? won = result.reward?.Reward;
        var prize = new Prize(
            result.reward?.subtype, won, result.quantity, UnseenPrize.Keep(won == null ? [] : [won.Multiply(result.quantity)]));
        begun.Drawn = prize;
        if (!IsActiveAndEnabled)
            HandOver(prize);
        else if (begun.IsSkipped)
            Show(prize);
    }

    private void Turn(Spin begun)
    {
        begun.IsSkipped = false;
        turning = StartRoutine(Animate(begun));
    }

    private IEnumerator<Wait> Animate(Spin begun)
    {
        int notes = 0;
        float seconds = startMoveSpeed;
        while (begun.Drawn == null || seconds < minMoveSpeed)
        {
            if (begun.Drawn != null)
                seconds += moveSlowIncrement;
            notes += Chance.Int(1, 4);
            SoundManager.instance?.PlayCasinoNoteSFX(Math.Min((notes + 4) / 5, LoudestNote));
            wheel.ShowLight();
            yield return Wait.Seconds(seconds);
            wheel.Jump();
        }

        wheel.StopAt(begun.Drawn.Subtype);
        SoundManager.instance?.PlayCasinoStopSFX();
        for (int look = 0; look < LooksAtPrize; look++)
        {
            wheel.ShowLight(isOn: look % 2 == 0);
            yield return Wait.Seconds(SecondsAtPrize / LooksAtPrize);
        }

        Show(begun.Drawn);
    }

    private void Show(Prize prize)
    {
        wheel.StopAt(prize.Subtype);
        Grant(prize);
        if (prize.Reward is not { } won || UIController.Window<CasinoRewardPanel>() is not { } window)
            return;
        UnseenPrize.See(prize.Lines);
        window.Init(won);
        ActivityManager.Show(window, PanelType.Popup, false);
    }

    /// <summary>Gives the prize to a player who has left the wheel.</summary>
    private void HandOver(Prize prize)
    {
        Grant(prize);
        if (prize.Reward != null)
            ToastAreaPanel.Show<ClaimRewardToastPanel>(toast => toast.Init(prize.Lines, WonTag));
    }

    private void Grant(Prize prize)
    {
        EndSpin();
        for (int time = 0; prize.Reward != null && time < prize.Quantity; time++)
            Player.GetCurrentPlayer()?.Controller?.GrantReward(prize.Reward, RewardSource.Spin);
    }

    private void EndSpin()
    {
        StopRoutine(turning);
        (turning, spin) = (null, null);
        if (this.IsGone())
            return;
        Lock(false);
        UpdateSpinCost();
    }

    /// <summary>A touch anywhere: the prize is shown as soon as it is known.</summary>
    private void OnSkip()
    {
        spin?.IsSkipped = true;
        if (spin is { Drawn: { } prize })
            Show(prize);
    }

    /// <summary>To the pass that opens the high stakes.</summary>
    private void OnVisitShopClick() => ItemsPanel.OnCategoryButtonClickExternal(ShopCategoryType.Highspin);

    private void ShowCasinoChipPurchasePanel() => UIController.Show<CasinoBuyChipsPanel>();

    /// <summary>One turn of the wheel, from the order until the player has the prize.</summary>
    private sealed class Spin
    {
        /// <summary>The player does not want to see where the light stops.</summary>
        public bool IsSkipped { get; set; }

        /// <summary>Null until the server has drawn it.</summary>
        public Prize? Drawn { get; set; }
    }

    /// <summary>What the server has drawn.</summary>
    /// <param name="Subtype">Its place on the wheel.</param>
    /// <param name="Reward">Null where there was nothing to win.</param>
    /// <param name="Quantity">So many times the reward.</param>
    /// <param name="Lines">All of it, as the player reads it.</param>
    private sealed record Prize(string? Subtype, Reward? Reward, int Quantity, RewardLines Lines);
}
