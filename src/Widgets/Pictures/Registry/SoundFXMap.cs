namespace Solvane.Widgets.Pictures;

/// <summary>Effects or spoken lines.</summary>
public sealed class SoundFXMap() : AbstractResourceMap<AudioClip>(StringComparer.Ordinal);
