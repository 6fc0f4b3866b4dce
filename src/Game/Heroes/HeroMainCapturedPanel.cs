namespace Solvane.Game.Heroes;

/// <summary>A hero in an enemy's prison: how long until it is free, and where that is.</summary>
public sealed class HeroMainCapturedPanel : Component
{
    [Wired] private Button locateButton = null!;
    [Wired] private Slider releaseTimeSlider = null!;
    [Wired] private Label releaseTimer = null!;
    [Wired] private SceneObject heldByEnemyInfo = null!;
    [Wired] private SceneObject heldByAllyInfo = null!;

    private readonly Countdown countdown;
    private readonly RequestButton request;

    public HeroMainCapturedPanel()
    {
        countdown = new Countdown(this, "RefreshReleaseTimer");
        request = new RequestButton(this);
        this.WhenAlliesChange(AskForCaptor);
    }

    public void Init(Hero hero)
    {
        countdown.Start(
            () => Math.Max(0, hero.ReturnTime - TimerManager.GetServerTimeSeconds()),
            () => Hero.HeroCaptureTime, releaseTimer, releaseTimeSlider);
        AskForCaptor();
    }

    private void AskForCaptor()
    {
        if (Player.GetCurrentPlayer()?.NetworkCapturedHeroes is not [{ } prison, ..]
            || Player.GetContainer(prison.PlayerUid) is not { } captor)
            return;
        captor.ForcePlayerLookup();
        this.AwaitLatest(captor.Player, ShowWhatHelps);
    }

    /// <summary>A captor who belongs to the same alliance by now cannot be attacked.</summary>
    private void ShowWhatHelps(Player? captor)
    {
        bool isAlly = Player.GetCurrentPlayer()?.IsFriendlyWith(captor) == true;
        heldByEnemyInfo.SetActive(!isAlly);
        heldByAllyInfo.SetActive(isAlly);
    }

    /// <summary>The prison may have moved since the hero was taken, so the server is asked first.</summary>
    private void GoToOnClick()
    {
        var go = ActivityManager.WhileHere<(CapturedHeroes Prison, Player? Captor)>(found => GoTo(found.Prison, found.Captor));
        request.Ask(new HeroFindCapturedTask(), locateButton, null, () =>
        {
            if (Player.GetCurrentPlayer()?.NetworkCapturedHeroes is not [{ } prison, ..]
                || Player.GetContainer(prison.PlayerUid) is not { } captor)
                return;
            captor.ForcePlayerLookup();
            this.AwaitLatest(captor.Player, found => go((prison, found)));
        });
    }

    /// <summary>A player who has moved to another region since then has left the hero behind.</summary>
    private void GoTo(CapturedHeroes prison, Player? captor)
    {
        if (captor == null || captor.GetRealmUid() == Player.GetCurrentPlayer()?.GetRealmUid())
            MapJump.To(prison.X, prison.Y);
        else
            FrameNotes.Of(this)?.Show("", LanguageContext.GetText(AllyActions.OtherRealm));
    }
}
