namespace Solvane.GameModel.Tutorials;

/// <summary>Runs the player's tutorials.</summary>
public interface ITutorialController : IController<Player>
{
    /// <summary>What a tutorial waits for; null when it does not run.</summary>
    ITutorialAction? GetTutorialAction(string tutorialSubtype);
}
