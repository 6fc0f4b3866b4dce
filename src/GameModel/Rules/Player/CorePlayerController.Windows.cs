namespace Solvane.GameModel.Rules;

public partial class CorePlayerController
{
    /// <summary>Windows that wait until the player has closed all others. It follows the window stack while a player is attached.</summary>
    public ActivityQueue ActivityQueue { get; } = new();
}
