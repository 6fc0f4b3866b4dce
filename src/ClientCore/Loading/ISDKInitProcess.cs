namespace Solvane.ClientCore.Loading;

/// <summary>
/// Starts one sign-in service while the game loads. One that cannot start still completes, so that the game goes on without it.
/// </summary>
public interface ISDKInitProcess
{
    event Action? LoadingComplete;

    event Action? LoadingAborted;

    void Execute(LoadingStateData state);
}

public interface ISDKInitProcessProvider
{
    /// <summary>A new list for each run; null when there is nothing to start.</summary>
    List<ISDKInitProcess>? GetSDKInitProcesses();
}
