namespace Solvane.ClientFramework.Time;

/// <summary>Something that completes at a server second.</summary>
public interface ITimer
{
    long GetCompletionTime();

    /// <summary>Called on every tick with the server second; a timer that is due completes itself here.</summary>
    void CheckComplete(long serverTime);

    bool IsBoostingAllowed();

    bool IsAllianceHelpAllowed();

    bool IsCompleted();
}
