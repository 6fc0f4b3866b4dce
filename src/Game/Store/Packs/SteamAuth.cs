namespace Solvane.Game.Store;

/// <summary>
/// Claims the content packs that the player has bought in the other store, once in a session and while nothing else is on the screen. Their
/// account there is linked with this city and no other, so it is clear who gets them.
/// </summary>
public sealed class SteamAuth(Component owner) : SystemEventListener(owner)
{
    /// <summary>False leaves them to the window that lists them.</summary>
    public static bool AutoClaimSteamDLC { get; set; } = true;

    public override void Start() => GameClient.Session?.PlayerInitEvent.Add(OnPlayerInit);

    public override void End() => GameClient.Session?.PlayerInitEvent.Remove(OnPlayerInit);

    private static bool IsAllowedToCheckDLC() => Player.GetCurrentPlayer() != null
        && !ActivityManager.HasActivity() && !ActivityQueue.HasActivities() && !UIController.IsTutorialInProgress();

    private void OnPlayerInit(object? sender, EventArgs? args)
    {
        if (DailyGreeting.IsWanted && AutoClaimSteamDLC)
            Owner.StartRoutine(DlcRoutine());
    }

    private IEnumerator<Wait> DlcRoutine()
    {
        do
            yield return Wait.Seconds(1);
        while (!IsAllowedToCheckDLC());
        var task = new SteamFetchDlcTask();
        task.SteamFetchDlcResultEvent.Add((_, found) =>
        {
            foreach (SteamDLCData pack in found.dlcData?.Values.Where(one => !one.IsClaimed()) ?? [])
                Claim(pack);
        });
        // Most players have no such account.
        if (task.Validate())
            task.Execute();
    }

    private static void Claim(SteamDLCData pack)
    {
        if (SharedPlayerUtils.GetInstanceManager()?.Shop.GetPurchase(pack.GetPurchaseSubtype()) is not { } purchase)
            return;
        var task = new SteamClaimDlcTask(purchase.subtype, pack.GetAppID());
        task.RequestReceivedEvent.Add((_, _) => ActivityQueue.ShowActivityQueued(() => ShopPurchaseCompletePanel.ShowClaimed(purchase)));
        task.Execute();
    }
}
