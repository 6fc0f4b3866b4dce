namespace Solvane.GameModel.Data;

/// <summary>Timed work that speed-ups and alliance help can shorten.</summary>
public interface IBoost
{
    string Subtype { get; }

    long HelpRequestId { get; set; }

    void Boost(long seconds);

    GameTimer? GetTimer();

    BoostType GetBoostType();

    void ApplyHelp();
}
