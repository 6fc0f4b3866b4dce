/*
 * Fills one row of the prison list and sends the orders to release, rename or execute its hero.
 * Init must come first, since the click handlers read the hero and callback it stores. Release and
 * execution each build a task, attach handlers for agreement and failure, and then pass it to Try.
 * The outcome is told by a toast or a reward window, which may come after the row has been given
 * another hero.
 */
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

    /// <summary>
    /// One countdown serves the row for its whole life; Init starts it again for each captive.
    /// </summary>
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
        ownerLabel.Text = LanguageContext.GetText(CapturedFromText)
            + TextUtils.ColorTag(PlayerTexts.GetName(hero.NetworkOwnerName), TextUtils.mainHex);
        // Below ExecuteLevel the note shows and the kill button is off; at exactly that level
        // execution is allowed.
        bool canExecute = hero.Level >= HeroExecuteTask.ExecuteLevel;
        underLevelInfo.SetActive(!canExecute);
        killButton.Interactable = canExecute;
        // The time left is worked out from server time and stops at zero: a return time of 1000
        // read at 1010 gives 0, not -10. When it runs out, onGone lets the owner of the list
        // rebuild it.
        countdown.Start(
            () => Math.Max(0, hero.ReturnTime - TimerManager.GetServerTimeSeconds()),
            () => Hero.HeroCaptureTime, autoReleaseTimer, autoReleaseSlider,
            onGone);
    }

    private void OnOwnerClick() => PlayerProfileCompact.Open(hero.OwnerUniqueId, hero.NetworkOwnerName);

    private void OnReleaseClick()
    {
        // Held in a local because Init may replace the field before the answer arrives, and the
        // toast must name the hero that was released.
        Hero released = hero;
        var task = new HeroReleaseTask(released);
        task.WhenAgreed(() => TellReleased(released));
        TellIfAway(task, released);
        this.Try(task);
    }

    private void OnRenameClick() => UIController.Show<HeroRenamePanel>(window => window.Init(hero), PanelType.Popup);

    private void OnKillClick()
    {
        Hero killed = hero;
        var task = new HeroExecuteTask(killed);
        // The reward is read inside the handler, when the task is agreed to, not when the button
        // is clicked.
        task.WhenAgreed(() => TellExecuted(killed, task.Reward));
        TellIfAway(task, killed);
        // The reward comes with the answer, but nobody dies twice.
        if (this.Try(task))
            onGone();
    }

    /// <summary>Whose time was over before the order arrived is on the way home.</summary>
    private static void TellIfAway(BaseTask task, Hero prisoner) => task.RequestFailedEvent.Add((sender, _) =>
    {
        // Other errors are not handled here. This one is told as a release, even when the order
        // was an execution.
        if (sender is NetCommandRequest { Error: Error.LookupNotFound })
            TellReleased(prisoner);
    });

    private static void TellReleased(Hero released) =>
        ToastAreaPanel.Show<HostileContainmentReleaseToastPanel>(toast => toast.Init(released, released.NetworkOwnerName));

    /// <summary>Tells how it ended, without a window for players who have left the prison meanwhile.</summary>
    private static void TellExecuted(Hero killed, HeroExecuteReward? reward)
    {
        // The window needs a reward, the prison as the current panel and an existing reward
        // window. If one is lacking, the toast tells it instead, and its reward may be null.
        if (reward == null || ActivityManager.GetCurrentPanel() is not ContainmentPanel
            || UIController.Window<HeroExecutionRewardPanel>() is not { } window)
        {
            ToastAreaPanel.Show<HostileContainmentExecuteToastPanel>(toast => toast.Init(killed, killed.NetworkOwnerName, reward));
            return;
        }

        window.Init(HeroContext.GetRankAndName(killed), (HeroAvatarType)killed.Icon, reward);
        ActivityManager.Show(window, PanelType.Popup, false);
    }
}
