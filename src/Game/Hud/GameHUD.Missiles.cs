namespace Solvane.Game.Hud;

/// <content>A missile that somebody in the realm has fired is told at once, or as soon as no window is open.</content>
public sealed partial class GameHUD
{
    private const string NukeSource = "nuke";

    public void OnChatReceived(object? sender, NetworkChatEventArgs args)
    {
        // Who already watches one fly is not taken away from it.
        if (hudStateManager?.worldCamera?.Object.Get<CameraController>()?.IsCameraLocked() == true)
            return;
        if (args.chat is not { display: (int)ChatDisplayType.System } chat
            || SystemLine.Read(chat.content) is not { Source: NukeSource } line
            || line.Text("alliance_name") is not { } alliance)
            return;
        var (from, target) = ((line.Int("from_x"), line.Int("from_y")), (line.Int("target_x"), line.Int("target_y")));
        if (target.Item1 < 0 || target.Item2 < 0 || UIController.Window<NuclearLaunchPopupPanel>() is not { } window)
            return;
        string tag = line.Text("alliance_tag") is { } known ? $"[{known}]" : "";
        string? silo = GameScene.GetSiloDescription(new SiloDescriptions().GetStaticSiloNameFromCoords(from.Item1, from.Item2));
        window.Init(alliance, tag, silo, from, target);
        if (UIController.IsTutorialInProgress())
            return;
        ActivityQueue.ShowActivityQueued(typeof(NuclearLaunchPopupPanel), ActivityDuplicateBehaviour.Replace, () =>
        {
            ActivityManager.NewActivity(window, false);
            return true;
        });
    }
}
