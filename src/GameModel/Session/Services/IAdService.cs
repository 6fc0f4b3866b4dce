namespace Solvane.GameModel.Session;

/// <summary>What this game says of videos that players watch for a reward.</summary>
public interface IAdService
{
    bool IsSupported();

    /// <summary>Seconds that the city has to itself before the videos' service starts.</summary>
    float GetInitialiseDelay();

    void SetAudioEnabled(bool enabled);

    string GetDefaultErrorTitle();

    string GetDefaultErrorMessage();
}
