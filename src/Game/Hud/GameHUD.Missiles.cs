namespace Solvane.Game.Hud;

/// <content>A missile that somebody in the realm has fired is told at once, or as soon as no window is open.</content>
public sealed partial class GameHUD
{
    private const float SecondsOfImpact = 2.6f;

    public void OnChatReceived(object? sender, NetworkChatEventArgs args)
    {
        // A player who already watches a missile fly is not taken away from it.
        if (hudStateManager?.worldCamera?.Object.Get<CameraController>()?.IsCameraLocked() == true)
            return;
        if (MissileLaunch.Hear((Chat)args.chat) is not { Alliance: { } alliance } launch || UIController.IsTutorialInProgress())
            return;
        string tag = launch.Tag is { } known ? $"[{known}]" : "";
        string? silo = GameScene.GetSiloDescription(new SiloDescriptions().GetStaticSiloNameFromCoords(launch.From.X, launch.From.Y));
        bool isLaunchSeen = WorldMapController.Get()?.GetSiloLocation(launch.From.X, launch.From.Y) != null;
        WorldMapController.HoldWindows(launch.Target.X, launch.Target.Y,
            SecondsOfImpact + (isLaunchSeen ? SiloLaunchEffect.AscentSeconds : 0));
        UIController.ShowWhenFree<NuclearLaunchPopupPanel>(
            window => window.Init(alliance, tag, silo, launch.From, launch.Target),
            duplicates: ActivityDuplicateBehaviour.Replace,
            animate: false);
    }
}
