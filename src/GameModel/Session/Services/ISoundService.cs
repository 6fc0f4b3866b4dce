namespace Solvane.GameModel.Session;

/// <summary>Sounds by what they mean.</summary>
public interface ISoundService
{
    void PlayActionNegative();

    void PlayActionPositive();

    void StopVoiceOver();
}
