/*
 * Loads the world textures for the world map and unloads them in the city; other views change
 * nothing.
 */
namespace Solvane.Game.Hud;

public sealed partial class GameViews
{
    partial void SwapTextures(HudState state)
    {
        if (state == HudState.WorldMap)
            MaterialResourceManager.Instance?.LoadWorldTextures();
        else if (state == HudState.PlayerBase)
            MaterialResourceManager.Instance?.UnloadWorldTextures();
    }
}
