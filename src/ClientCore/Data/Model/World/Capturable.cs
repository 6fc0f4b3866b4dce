namespace Solvane.ClientCore.Data;

/// <summary>A player's home or a location, seen as something that can be captured.</summary>
public partial class Capturable;
