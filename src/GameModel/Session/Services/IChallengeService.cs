namespace Solvane.GameModel.Session;

/// <summary>Which game events a client knows. Without one it knows them all.</summary>
public interface IChallengeService
{
    bool IsGameEventUndefined(string eventTag);
}
