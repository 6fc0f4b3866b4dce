namespace Solvane.Game.WorldMap;

/// <summary>Is shown and hidden, and no more.</summary>
public class SimplePoolableObject : WorldMapPoolable;
