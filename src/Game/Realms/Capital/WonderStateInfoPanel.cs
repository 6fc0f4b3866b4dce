namespace Solvane.Game.Realms;

/// <summary>Explains the three states of the capital.</summary>
public sealed class WonderStateInfoPanel : WindowPanel
{
    [Wired] private TabSet tabs = null!;

    public override bool BlockInput => true;

    /// <summary>Opens it over the window that is shown.</summary>
    public static void Explain(CapitalCityStatusType state)
    {
        if (UIController.Window<WonderStateInfoPanel>() is not { } window)
            return;
        ActivityManager.Show(window, PanelType.Popup, false);
        window.Init(state);
    }

    public void Init(CapitalCityStatusType state) => tabs.Select((int)state);

    private void OnDefenderInfoClick() => WonderDefenderInfoPanel.Explain(showBackground: false);
}
