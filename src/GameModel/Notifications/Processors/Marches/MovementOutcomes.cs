namespace Solvane.GameModel.Notifications;

/// <summary>Marches on their way, at their destination and at home again.</summary>
internal static class MovementOutcomes
{
    public static void HandleReturn(Player player, MarchNotification report)
    {
        if (player.GetMarch(report.marchId) is not { } march)
        {
            // Marches that the server numbers differently, or that had no way to go, are at home already.
            if (report.intent is not (MarchIntent.JoinRally or MarchIntent.AttackNpcCapturable)
                && report.startX != report.destinationX
                && report.startY != report.destinationY)
                LogUtils.LogWarning($"Unable to return march with id: {report.marchId} Intent: {report.intent}");
            return;
        }

        if (march.Stage != MarchStage.Returning && player.GetHome() is not { Teleporting: true })
            LogUtils.LogWarning("March returned, but not in stage Returning.");
        if (SharedMarchUtils.IsMarchValidationAllowed())
            ValidateMarchContentsFromNotification(player, march, report);
        march.Complete(playSound: true, skipOwnedCheck: false);
    }

    public static void HandleRecall(Player player, MarchNotification report)
    {
        if (player.GetMarch(report.marchId) is { } march && march.Stage != MarchStage.Returning)
            march.RecallByPlayer(adjustTime: true);
        else
            LogUtils.LogWarning("Recall notification but already returning");
    }

    public static void HandleInteractFailed(Player player, MarchNotification report)
    {
        if (player.GetMarch(report.marchId) is not { } march)
        {
            LogUtils.LogError($"Interact failed for march id: {report.marchId}, but player does not have this march.");
            return;
        }

        SharedMarchUtils.RefundMarchCosts(player, march.Intent);
        if (march.Intent == MarchIntent.Delivery)
            march.PayTaxBack();
        march.InteractFailed();
    }

    public static void HandleInteracting(Player player, MarchInteractingNotification report)
    {
        // A march that was called back in the second of its arrival is on its way home already.
        if (player.GetMarch(report.marchId) is not { Stage: not MarchStage.Returning } march)
            return;
        march.SetInteracting(report.stageStartTime, report.stageCompleteTime);
        march.FireEvent(MarchEventType.MarchArrival, silent: false);
    }

    /// <summary>Of a march that has become faster the player is told again, and only the last word counts.</summary>
    public static void HandleIncomingMarch(Player player, IncomingMarchMarchNotification report)
    {
        player.notifications.FindAll(entry => entry != report.notification
            && entry.GetSource() == NotificationSource.IncomingMarch && report.IsSameMarch(entry)).ForEach(player.RemoveNotification);
        foreach (March march in player.marches.Where(one => report.freeRecallMarches.Contains(one.Id)))
            march.FreeRecall = true;
        SharedPlayerUtils.Raise(hub => hub.InvokeIncomingMarchEvent(
            new IncomingMarchEventArgs(report.intent, report.ownerUid, report.destinationX, report.destinationY)));
    }

    /// <summary>The march has seen or done what it came for, and brings nothing home.</summary>
    public static void HandleInteractionOver(Player player, MarchNotification report) => player.GetMarch(report.marchId)?.EndInteraction();

    /// <summary>The player's hero comes home from captivity.</summary>
    public static void CreateHeroReturnMarch(Player player, MarchNotification report)
    {
        if (player.GetHeroCapturedByEnemy() is not { } hero || player.EndCaptivity() is not { } captivity)
        {
            LogUtils.LogError("Hero released, but unable to find hero in captured heroes list.");
            return;
        }

        March march = player.CreateReturning(report, MarchIntent.Prisoner, captivity.PlayerName, captivity.PlayerIcon);
        march.Hero = hero;
        // Perhaps it was let go before the time was over.
        hero.ReturnTime = 0;
        player.AddMarch(march);
        SharedHeroUtils.Raise(hero, HeroEventType.Released);
    }

    /// <summary>Complains when client and server have counted differently. What the client has counts.</summary>
    private static void ValidateMarchContentsFromNotification(Player player, March march, MarchNotification report)
    {
        bool isRally = march.Intent == MarchIntent.Rally;
        Compare(
            isRally ? "Unit Group quantity " : "Unit quantity ",
            report.units,
            isRally ? march.GetUnitGroup(player.UniqueId)?.units ?? [] : march.units);
        Compare("Currency quantity ", report.currencies, [.. march.GetOwnCurrencies()]);
    }

    private static void Compare<T>(string label, List<T> told, List<T> held)
        where T : GameData, IQuantifiable
    {
        foreach (T one in told)
        {
            long quantity = held.Get(one.subtype)?.GetQuantity() ?? 0;
            if (quantity != one.GetQuantity())
                LogUtils.LogError($"{label}{one.subtype} is not the same, march: {quantity} notification: {one.GetQuantity()}");
        }
    }
}
