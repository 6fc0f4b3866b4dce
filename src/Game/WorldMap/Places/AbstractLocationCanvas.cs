namespace Solvane.Game.WorldMap;

/// <summary>A location on the map: a field, a landmark, or enemies.</summary>
public abstract class AbstractLocationCanvas : WorldMapLocationPoolable;
