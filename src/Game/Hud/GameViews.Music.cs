/*
 * Picks facility music for the city and world music for the world map; other views leave the
 * choice as it was.
 */
namespace Solvane.Game.Hud;

public sealed partial class GameViews
{
    partial void UpdateMusic(HudState state)
    {
        if (state is not (HudState.PlayerBase or HudState.WorldMap))
            return;
        currentHUDMusicType = state == HudState.PlayerBase ? MusicType.Facility : MusicType.World;
        MusicManager.Instance?.SetMusic(currentHUDMusicType);
    }
}
