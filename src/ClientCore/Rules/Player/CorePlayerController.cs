namespace Solvane.ClientCore.Rules;

/// <summary>Applies what happens to the signed-in player.</summary>
public partial class CorePlayerController;
