namespace Solvane.Engine;

/// <summary>One entry of a <see cref="Dropdown"/>.</summary>
public sealed record Option(string Text, Sprite? Sprite = null);
