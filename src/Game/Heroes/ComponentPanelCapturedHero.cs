namespace Solvane.Game.Heroes;

/// <summary>A prisoner: who it is, how long it stays, and what can be done with it.</summary>
[LanguageKeys]
public sealed class ComponentPanelCapturedHero : Component
{
    private const string AutoReleaseText = "auto_release_text";
    private const string CapturedFromText = "captured_from_text";

    [Wired] private Image heroPortrait = null!;
    [Wired] private Label heroNameLabel = null!;
    [Wired] private Label heroLevelLabel = null!;
    [Wired] private Label ownerLabel = null!;
    [Wired] private Label autoReleaseTimer = null!;
    [Wired] private Slider autoReleaseSlider = null!;
    [Wired] private SceneObject underLevelInfo = null!;
    [Wired] private Button killButton = null!;

    private readonly Countdown countdown;
    private Hero hero = null!;
    private Action onGone = null!;

    public ComponentPanelCapturedHero() => countdown = new Countdown(this, "RefreshReleaseTimer")
    {
        Format = left => LanguageContext.GetText(AutoReleaseText) + TimeUtils.GetTimeDurationText(left),
    };

    /// <param name="captive">Who it is.</param>
    /// <param name="gone">Called when the prisoner is not here any more.</param>
    public void Init(Hero captive, Action gone)
    {
        (hero, onGone) = (captive, gone);
        SpriteResourceUtils.SetHeroThumbnailSprite(hero.Icon, heroPortrait);
        heroNameLabel.Text = HeroContext.GetRankAndName(hero);
        heroLevelLabel.Text = TextUtils.Level(hero.Level);
        ownerLabel.Text = LanguageContext.GetText(CapturedFromText) + TextUtils.ColorTag(PlayerTexts.GetName(hero.NetworkOwnerName), TextUtils.mainHex);
        bool canExecute = hero.Level >= HeroExecuteTask.ExecuteLevel;
        underLevelInfo.SetActive(!canExecute);
        killButton.Interactable = canExecute;
        countdown.Start(
            () => Math.Max(0, hero.ReturnTime - TimerManager.GetServerTimeSeconds()), () => Hero.HeroCaptureTime, autoReleaseTimer, autoReleaseSlider,
            onGone);
    }

    private void OnReleaseClick()
    {
        Hero released = hero;
        var task = new HeroReleaseTask(released);
        task.WhenAgreed(() => ToastAreaPanel.Show<HostileContainmentReleaseToastPanel>(toast => toast.Init(released, released.NetworkOwnerName)));
        this.Try(task);
    }

    private void OnRenameClick()
    {
        if (UIController.Window<HeroRenamePanel>() is not { } window)
            return;
        window.Init(hero);
        ActivityManager.Show(window, PanelType.Popup, true);
    }

    private void OnKillClick()
    {
        if (!this.Try(new HeroExecuteTask(hero)))
            return;
        // The reward comes with the answer, but nobody dies twice.
        onGone();
        if (UIController.Window<HeroExecutionRewardPanel>() is not { } window)
            return;
        window.Init(HeroContext.GetRankAndName(hero), (HeroAvatarType)hero.Icon);
        ActivityManager.Show(window, PanelType.Popup, false);
    }
}
