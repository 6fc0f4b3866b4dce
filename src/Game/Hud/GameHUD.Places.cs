namespace Solvane.Game.Hud;

/// <content>The HUD grows with the city and with the windows that there are.</content>
public sealed partial class GameHUD
{
    private readonly List<HudPlace> places = [];

    public GameHUD()
    {
        this.Listen(hub => hub.StructureEvent, (_, _) => RefreshPlaces());
        this.Listen(() => (GameClient.Session as CoreGameSession)?.NetProcessor.ChatEvents, OnChatReceived);
        this.Listen(() => GameClient.Session?.PlayerInitEvent, (_, _) => RefreshPlaces());
    }

    /// <summary>Shows what the player has use for by now.</summary>
    public void RefreshPlaces()
    {
        if (places.Count == 0)
            Object.GetAll(places, inactive: true);
        foreach (HudPlace place in places)
            place.Refresh();
    }
}
