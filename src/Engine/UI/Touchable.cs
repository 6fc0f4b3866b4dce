namespace Solvane.Engine;

/// <summary>Draws nothing and takes touches.</summary>
public sealed class Touchable : Graphic;
