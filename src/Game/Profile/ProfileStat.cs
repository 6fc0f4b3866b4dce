namespace Solvane.Game.Profile;

/// <summary>One line of a profile.</summary>
/// <param name="Name">Ready for a label, as is the value.</param>
/// <param name="Value">What there is of it.</param>
/// <param name="Sprite">A picture before the name; null for none.</param>
public sealed record ProfileStat(string Name, string Value, Sprite? Sprite = null);
