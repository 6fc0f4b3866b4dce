namespace Solvane.Engine;

/// <summary>Where the player's ears are, for sources whose loudness fades with distance.</summary>
public sealed class AudioListener : Component;
