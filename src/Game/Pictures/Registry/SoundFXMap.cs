namespace Solvane.Game.Pictures;

/// <summary>Effects or spoken lines.</summary>
public sealed class SoundFXMap() : NamedMap<AudioClip>(StringComparer.Ordinal);
