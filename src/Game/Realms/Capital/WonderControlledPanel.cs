namespace Solvane.Game.Realms;

/// <summary>The capital in firm hands, until others win it: who fights for it, and who has which title.</summary>
public sealed class WonderControlledPanel : WonderHeldPanel
{
    private const int Contenders = 0;

    [Wired] private WonderContendersPanel contendersPanel = null!;
    [Wired] private Label controlledTimerLabel = null!;
    [Wired] private TabSet tabs = null!;

    public WonderControlledPanel() => this.Listen(hub => hub.SecurableEvent, (_, args) =>
    {
        if (args.eventType is SecurableEventType.CapitalCityStateChanged or SecurableEventType.SecurablesReceived
            && tabs.SelectedIndex != Contenders)
            contendersPanel.Refresh();
    });

    protected override CapitalCityStatusType State => CapitalCityStatusType.Controlled;

    public void Init(Location mothership, RealmGridData gridData)
    {
        ShowHolder(gridData.realmUid, mothership);
        tabs.Select(Contenders);
        contendersPanel.Init(mothership, gridData);
        RefreshTimer();
    }

    /// <summary>The list of contenders hears nothing while the titles are in its place.</summary>
    private void OnTab(int tab)
    {
        if (tab == Contenders)
            contendersPanel.Refresh();
    }

    protected override void HandleEnabled() => this.EachSecond(nameof(RefreshTimer), RefreshTimer);

    protected override void HandleDisabled() => Cancel(nameof(RefreshTimer));

    private void RefreshTimer() =>
        controlledTimerLabel.Text = RealmTimes.Since(
            TimerManager.GetServerTimeSeconds() - (Mothership?.LockTime ?? TimerManager.GetServerTimeSeconds()));
}
