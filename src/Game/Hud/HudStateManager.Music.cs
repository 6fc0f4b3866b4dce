/*
 * Picks the music for the player's base and the world map and remembers the choice; each other
 * state leaves both as they were.
 */
namespace Solvane.Game.Hud;

public sealed partial class HudStateManager
{
    /// <summary>What plays again after a battle.</summary>
    public MusicType currentHUDMusicType { get; private set; }

    public MusicType GetCurrentHUDMusicType() => currentHUDMusicType;

    partial void UpdateMusic(HudState state)
    {
        if (state is not (HudState.PlayerBase or HudState.WorldMap))
            return;
        // Stored before the call, so the choice is kept even while there is no `MusicManager`.
        currentHUDMusicType = state == HudState.PlayerBase ? MusicType.Facility : MusicType.World;
        MusicManager.Instance?.SetMusic(currentHUDMusicType);
    }
}
