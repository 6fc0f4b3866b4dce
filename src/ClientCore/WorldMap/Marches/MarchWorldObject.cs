namespace Solvane.ClientCore.WorldMap;

/// <summary>A march in the scene.</summary>
public abstract class MarchWorldObject : Component;
