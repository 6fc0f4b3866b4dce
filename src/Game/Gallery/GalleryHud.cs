/*
 * Marks each place of the HUD, inactive ones included, as always shown and refreshes it, then
 * activates the server notice, if there is one, with a time 5400 seconds ahead of the server's.
 */
using Solvane.Game.Hud;

namespace Solvane.Game.Gallery;

/// <summary>Shows every place of the HUD, whatever is behind it.</summary>
public sealed class GalleryHud : Component
{
    private const int NoticeSeconds = 5400;

    protected override void HandleStarted()
    {
        List<HudPlace> places = [];
        UIController.GetUIController()!.Object.GetAll(places, inactive: true);
        foreach (HudPlace place in places)
        {
            place.IsAlwaysShown = true;
            place.Refresh();
        }

        if (UIController.Part<ServerNoticePanel>() is not { } notice)
            return;
        notice.Object.SetActive(true);
        notice.Init(TimerManager.GetServerTimeSeconds() + NoticeSeconds);
    }
}
