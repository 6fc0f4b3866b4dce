using static Solvane.Game.WorldMap.WorldActionType;

namespace Solvane.Game.WorldMap;

/// <summary>
/// What the actions of the world map do. Most open a window, which takes the <see cref="WorldTarget"/> or, to put a march together, a
/// <see cref="StagingMarch"/>. As long as there is no such window, its actions are not offered.
/// </summary>
public static partial class WorldActions
{
    private const string MarchWindow = nameof(MarchStartContentPanel);
    private const string InvaderWindow = nameof(InvaderAttackPanel);

    /// <summary>Marches, by what they are sent for.</summary>
    private static readonly Dictionary<WorldActionType, MarchIntent> marches = new()
    {
        [Reinforce] = MarchIntent.Assist,
        [Transfer] = MarchIntent.Transfer,
        [Trade] = MarchIntent.Delivery,
        [Scout] = MarchIntent.AttackScout,
        [Harvest] = MarchIntent.Gather,
        [Capture] = MarchIntent.Contest,
        [Secure] = MarchIntent.Secure,
        [RallyJoin] = MarchIntent.JoinRally,
        [Attack] = MarchIntent.AttackPlayerDestroy,
        [Redeploy] = MarchIntent.AttackPlayerDestroy,
    };

    private static readonly Dictionary<WorldActionType, (string Name, Opening How)> windows = new()
    {
        [Outpost] = (nameof(OutpostEngineeringPanel), Opening.Window),
        [ViewAlien] = (nameof(AlienReportPanel), Opening.Window),
        [Build] = (nameof(BuildOutpostPanel), Opening.Window),
        [Teleport] = (nameof(TeleportPanel), Opening.Activity),
        [Boost] = (nameof(MarchBoostPanel), Opening.Window),
        [Recall] = (nameof(RecallConfirmPanel), Opening.Window),
        [FreeRecall] = (nameof(RecallConfirmPanel), Opening.Window),
        [Info] = (nameof(PlayerProfileCompact), Opening.Popup),
        [Relocate] = (nameof(RelocatePanel), Opening.Activity),
        [SiloInfo] = (nameof(SiloLeaderboardPanel), Opening.Popup),
        [Rename] = (nameof(PlayerRenamePanel), Opening.Window),
        [WorldActionType.Rally] = (nameof(CreateRallyPanel), Opening.Activity),
        [Mothership] = (nameof(WonderContestedPanel), Opening.Window),
    };

    /// <summary>Actions that do something else, or ask something first.</summary>
    private static readonly Dictionary<WorldActionType, Action<WorldTarget>> deeds = new()
    {
        [ViewCity] = _ => HudStateManager.Get()?.Toggle(),
        [Attack] = StartAttackMarch,
        [RallyJoin] = StartJoinRally,
        [WorldActionType.Rally] = StartRally,
        [Mothership] = target => WonderUtils.ShowMothershipPanel(target.RealmUid),
        [Teleport] = StartTeleport,
        [Build] = BuildOutpost,
        [Redeploy] = FollowUp,
        [WorldActionType.Bookmark] = BookmarkLocation,
        [NukeLaunch] = LaunchNuke,
        [Recall] = CallBack,
        [Secure] = SecurePlace,
        [WorldActionType.Message] = TellMissing,
        [Upgrade] = TellMissing,
        [Invite] = TellMissing,
    };

    private enum Opening
    {
        Window,
        Popup,
        Activity,
    }

    /// <summary>Whether there is a window for it. It may still say why it cannot be.</summary>
    public static bool CanDo(WorldActionType action, WorldTarget target) =>
        action is ViewCity or NukeLaunch || FindWindow(action, target) != null;

    public static void Run(WorldActionType action, WorldTarget target)
    {
        if (deeds.TryGetValue(action, out Action<WorldTarget>? deed))
            deed(target);
        else if (marches.TryGetValue(action, out MarchIntent intent))
            StartMarchUI(target, intent);
        else
            Open(action, target);
    }

    /// <summary>Opens the action's window; false when there is none.</summary>
    public static bool Open(WorldActionType action, WorldTarget target) =>
        FindWindow(action, target) is { } name && OpenWindow(name, target, windows.GetValueOrDefault(action).How);

    /// <inheritdoc cref="Open"/>
    public static bool OpenWindow(string name, WorldTarget target) => OpenWindow(name, target, Opening.Window);

    private static bool OpenWindow(string name, WorldTarget target, Opening how)
    {
        if (UIController.Window(name) is not { } window)
            return false;
        (window as IWorldTargetPanel)?.SetTarget(target);
        if (how == Opening.Activity)
            ActivityManager.NewActivity(window, false);
        else
            ActivityManager.Show(window, how == Opening.Popup ? PanelType.Popup : PanelType.Window, true);
        return true;
    }

    private static string? FindWindow(WorldActionType action, WorldTarget target)
    {
        if (action == Attack && target.Location?.IsMonsterTile() == true)
            return InvaderWindow;
        if (action == Outpost && target.City?.player.IsCurrentPlayer() == false)
            return nameof(ViewOutpost);
        if (action == Relocate && RelocateUnavailablePanel.IsUnavailable())
            return nameof(RelocateUnavailablePanel);
        return marches.ContainsKey(action) ? MarchWindow : windows.GetValueOrDefault(action).Name;
    }

    private static void CallBack(WorldTarget target)
    {
        // The tile may have been chosen before the march arrived, and the march may just have left it.
        if ((target.March ?? WorldActionRules.GetInteractingMarch(target)?.March) is { } march)
            Open(Recall, target with { March = march });
    }

    /// <summary>Nobody can win the capital while its peace lasts, but a march may take longer than that.</summary>
    private static void SecurePlace(WorldTarget target)
    {
        if (Player.GetCurrentPlayer()?.HasAlliance() != true)
            Notices.Error(Error.AllianceRequired);
        else if (target.Mothership is { } capital && AllianceUtils.GetMothershipState(capital) == CapitalCityStatusType.Secured)
            Notices.Ask(WarningTitle, CapitalPeaceWarning, () => ActivityQueue.CloseAnd(Compose),
                TimeUtils.GetTimeDurationText(capital.LockTime - TimerManager.GetServerTimeSeconds()));
        else
            Compose();

        void Compose() => StartMarchUI(FindFreeGround(target), marches[Secure]);
    }

    private static void TellMissing(WorldTarget target) =>
        NotificationBox.Show("Missing", "This action is missing.", NotificationBoxStyle.Error, NotificationButtonStyle.DefaultButtonOk);
}
