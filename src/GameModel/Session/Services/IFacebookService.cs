namespace Solvane.GameModel.Session;

public interface IFacebookService
{
    /// <summary>What the game asks players to allow when they sign in there.</summary>
    IReadOnlyList<string> GetRequestedPermissions();
}
