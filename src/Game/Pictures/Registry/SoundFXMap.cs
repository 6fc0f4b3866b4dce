namespace Solvane.Game.Pictures;

/// <summary>Effects or spoken lines.</summary>
public sealed class SoundFXMap() : AbstractResourceMap<AudioClip>(StringComparer.Ordinal);
