namespace Solvane.GameModel.Session;

/// <summary>What the player reads when the server disagrees about sheltered troops.</summary>
public interface IUnitService
{
    string GetShelterSyncErrorMessage();

    string GetUnshelterSyncErrorMessage();
}
