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
        [ViewAlien] = ("AlienReportPanel", Opening.Window),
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

    private enum Opening
    {
        Window,
        Popup,
        Activity,
    }

    /// <summary>Whether there is a window for it. It may still say why it cannot be.</summary>
    public static bool CanDo(WorldActionType action, WorldTarget target) =>
        action is ViewCity or NukeLaunch || (FindWindow(action, target) is { } name && SceneWindows.Exists(name));

    public static void Run(WorldActionType action, WorldTarget target)
    {
        switch (action)
        {
            case ViewCity:
                HudStateManager.Get()?.Toggle();
                break;
            case Attack:
                StartAttackMarch(target);
                break;
            case RallyJoin:
                StartJoinRally(target);
                break;
            case WorldActionType.Rally:
                StartRally(target);
                break;
            case Mothership:
                WonderUtils.ShowMothershipPanel(target.RealmUid);
                break;
            case Teleport:
                StartTeleport(target);
                break;
            case Build:
                BuildOutpost(target);
                break;
            case Redeploy:
                FollowUp(target);
                break;
            case WorldActionType.Bookmark:
                BookmarkLocation(target);
                break;
            case NukeLaunch:
                LaunchNuke(target);
                break;
            case Recall:
                // The tile may have been chosen before the march arrived, and the march may just have left it.
                if ((target.March ?? WorldActionRules.GetInteractingMarch(target)?.March) is { } march)
                    Open(Recall, target with { March = march });
                break;
            case Secure when Player.GetCurrentPlayer()?.HasAlliance() != true:
                Notices.Error(Error.AllianceRequired);
                break;
            case WorldActionType.Message or Upgrade or Invite:
                NotificationBox.Show("Missing", "This action is missing.", NotificationBoxStyle.Error, NotificationButtonStyle.DefaultButtonOk);
                break;
            default:
                if (marches.TryGetValue(action, out MarchIntent intent))
                    StartMarchUI(target, intent);
                else
                    Open(action, target);
                break;
        }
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
}
