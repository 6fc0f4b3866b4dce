namespace Solvane.ClientFramework.Threading;

/// <summary>A flag that any thread may set and none can clear.</summary>
public sealed class CancelToken
{
    private volatile bool cancelRequested;

    public bool IsCancelRequest => cancelRequested;

    public void Cancel() => cancelRequested = true;
}
