namespace Solvane.Game.Hud;

/// <content>The short and the long list of timers, of which one is shown.</content>
public sealed partial class GameHUD
{
    public void ToggleTimerPanel() => SetTimerPanelState(currentHUD?.timerPanel?.Object.ActiveSelf == true);

    public override void SetTimerPanelState(bool expanded)
    {
        currentHUD?.timerPanel?.Object.SetActive(!expanded);
        currentHUD?.expandedTimerPanel?.Object.SetActive(expanded);
        PlaceChat();
    }
}
