namespace Solvane.Game.Realms;

/// <summary>The vehicles that stand ready in the city, and the way to the world map where they are needed.</summary>
public sealed class MOVAvailablePanel : WindowPanel
{
    [Wired] private Label informationText = null!;

    public MOVAvailablePanel() => this.WhenItemsChange(ShowCount);

    public override bool BlockInput => true;

    protected override void HandleEnabled() => ShowCount();

    private void ShowCount() => informationText.Text = LanguageContext.GetText("mov_count", OutpostVehicleOffer.Owned);

    private void GoToWorldMap()
    {
        if (HudStateManager.Get() is { State: HudState.PlayerBase } views)
            views.Toggle();
        ActivityManager.Close(true);
    }
}
