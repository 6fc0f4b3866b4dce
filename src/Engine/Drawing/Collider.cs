namespace Solvane.Engine;

/// <summary>A shape that taps in the world can hit.</summary>
public abstract class Collider : Component;
