namespace Solvane.Game.WorldMap;

/// <content>Firing a missile, and what is asked before.</content>
public static partial class WorldActions
{
    private const string MissileShieldedMessage = "missile_shielded_message";
    private const string MissileWastedMessage = "missile_wasted_message";
    private const string MissileAlliesMessage = "missile_allies_message";
    private const string NoNukesTitle = "no_active_missile_silo_title";
    private const string NoNukesMessage = "no_active_missile_silo_message";

    /// <summary>The alliance has fought for hours for a missile, so it hits allies, or nobody at all, only after a question.</summary>
    private static void LaunchNuke(WorldTarget target)
    {
        if (FindMissile() == null)
            return;
        WorldMapController? map = WorldMapController.Get();
        string[] allies = map?.ListStruckAllies(target.Position.x, target.Position.y) ?? [];
        if (allies.Length > 0)
            Notices.Ask(WarningTitle, MissileAlliesMessage, () => LaunchUnlessShielded(target), string.Join(", ", allies));
        else if (target.City?.city.HasShield() != true && map?.IsWorthNuke(target.Position.x, target.Position.y) == false)
            Notices.Ask(WarningTitle, MissileWastedMessage, () => FireMissile(target));
        else
            LaunchUnlessShielded(target);
    }

    /// <summary>The silo that can fire; without one the player reads so.</summary>
    private static WorldMapSilo? FindMissile()
    {
        WorldMapSilo? silo = SecurableController.Get()?.GetCurrentActiveSilo();
        if (silo == null)
            Notices.Show(NotificationBoxStyle.Attention, NoNukesTitle, NoNukesMessage);
        return silo;
    }

    private static void LaunchUnlessShielded(WorldTarget target)
    {
        if (target.City?.city.HasShield() == true)
            Notices.Ask(TargetShieldedTitle, MissileShieldedMessage, () => FireMissile(target));
        else
            FireMissile(target);
    }

    /// <summary>An ally may have fired it, or the silo may be lost, while the player was being asked.</summary>
    private static void FireMissile(WorldTarget target)
    {
        if (FindMissile() is not { } silo)
            return;
        var task = new LaunchNukeTask(silo.GetLocation(), target.Position.x, target.Position.y);
        WorldMapController? map = WorldMapController.Get();
        task.RequestFailedEvent.Add((_, _) =>
        {
            map?.Camera.UnlockCamera();
            // The map has shown as hit what was not.
            WorldMapController.FetchAnew(target.RealmUid);
        });
        SoundManager.instance?.PlayMissileLaunchDetectedVoiceFX();
        if (WorldSelectionController.GetWorldSelectionPanel()?.Try(task) != true)
            return;
        // There is nothing to aim any more, and the missile flies where the note about it stood.
        HudStateManager.Get()?.SetState(HudState.WorldMap, animate: false);
        // The realm may hear of it before the server answers. What is announced while the camera is locked is the player's own.
        map?.Camera.LockCamera(stopCamera: true);
        map?.SnapToTile(target.Position.x, target.Position.y);
        map?.NukeTarget(target.Position.x, target.Position.y);
    }
}
