namespace Solvane.ClientCore.Data;

/// <summary>The march that the player is putting together.</summary>
public partial class StagingMarch;
