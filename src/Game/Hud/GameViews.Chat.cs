namespace Solvane.Game.Hud;

/// <content>Where the player is among others, the realm can be talked to.</content>
public sealed partial class GameViews
{
    partial void PlaceChat(HudState state)
    {
        if (state is HudState.PlayerBase or HudState.WorldMap && !RealmUIStateController.CanPlace())
            ChatUtils.Panel?.TryEnableRealmChat();
    }
}
