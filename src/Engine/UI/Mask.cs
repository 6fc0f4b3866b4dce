namespace Solvane.Engine;

/// <summary>Shows what is below it only inside its rectangle.</summary>
public sealed class Mask : Component;
