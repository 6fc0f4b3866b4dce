namespace Solvane.ClientCore.Session;

/// <summary>Sounds by what they mean.</summary>
public interface ISoundService
{
    void PlayActionNegative();

    void PlayActionPositive();

    void StopVoiceOver();
}
