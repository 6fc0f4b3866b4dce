namespace Solvane.Game.Realms;

/// <summary>The capital just after it was taken: nobody can attack it until the time of peace is over.</summary>
public sealed class WonderSecuredPanel : WonderHeldPanel
{
    [Wired] private Label peaceTimer = null!;

    private readonly Countdown countdown;

    public WonderSecuredPanel() => countdown = new Countdown(this, "RefreshTimer") { Format = RealmTimes.Clock };

    protected override CapitalCityStatusType State => CapitalCityStatusType.Secured;

    private long Remaining => (Mothership?.LockTime ?? 0) - TimerManager.GetServerTimeSeconds();

    public void Init(long realmUid, Location mothership)
    {
        ShowHolder(realmUid, mothership);
        peaceTimer.Text = RealmTimes.Clock(Remaining);
    }

    protected override void HandleEnabled()
    {
        if (Mothership != null)
            countdown.Start(() => Remaining, peaceTimer, OnPeaceEnded);
    }

    protected override void HandleDisabled() => Cancel(nameof(OnPeaceEnded));

    /// <summary>
    /// From now on the capital is under control, and has another window. It waits while the player reads a box over this one, and while
    /// nothing is known of the capital's ground, without which it could not open.
    /// </summary>
    private void OnPeaceEnded()
    {
        if (!ActivityManager.IsCurrentPanelActive(this)
            || RealmCache.Get(RealmUid)?.GetGridDataFromTile(Mothership!.X, Mothership.Y) == null)
        {
            Schedule(nameof(OnPeaceEnded), 1, OnPeaceEnded);
            return;
        }

        ActivityManager.Close(false);
        WonderUtils.ShowMothershipPanel(RealmUid);
    }
}
