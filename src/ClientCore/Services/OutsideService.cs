namespace Solvane.ClientCore.Services;

public enum OutsideServiceState
{
    NotStarted = 0,
    Starting = 1,
    Ready = 2,
    Failed = 3,
}

/// <summary>
/// A service of somebody else: a sign-in, a store, ads. It may start late or never, it answers from any thread, and nothing that it does
/// may stop the game. A stand-in for one says so when it starts, and reaches nobody.
/// </summary>
public abstract class OutsideService(string name)
{
    private readonly List<Action<bool>> waiting = [];

    public OutsideServiceState State { get; private set; }

    public bool IsReady => State == OutsideServiceState.Ready;

    /// <summary>
    /// Starts the service unless that has been done, and tells whether it is ready as soon as that is known, in a later frame.
    /// </summary>
    public void Start(Action<bool>? started = null)
    {
        if (State is OutsideServiceState.Ready or OutsideServiceState.Failed)
        {
            MessageQueue.InvokeAction(() => started?.Invoke(IsReady));
            return;
        }

        if (started != null)
            waiting.Add(started);
        if (State == OutsideServiceState.Starting)
            return;
        State = OutsideServiceState.Starting;
        if (!Try(() => OnStart(Finish)))
            Finish(false);
    }

    /// <summary>Brings the service up, and tells how that went from any thread.</summary>
    protected abstract void OnStart(Action<bool> finished);

    /// <summary>Calls the service; a fault of it is logged, and everything stays as it is.</summary>
    protected bool Try(Action call)
    {
        try
        {
            call();
            return true;
        }
        catch (Exception e)
        {
            LogUtils.LogError($"{name} failed.");
            LogUtils.LogException(e);
            return false;
        }
    }

    private void Finish(bool ready) => MessageQueue.InvokeAction(() =>
    {
        if (State != OutsideServiceState.Starting)
            return;
        State = ready ? OutsideServiceState.Ready : OutsideServiceState.Failed;
        Action<bool>[] due = [.. waiting];
        waiting.Clear();
        foreach (Action<bool> callback in due)
            Try(() => callback(ready));
    });
}

/// <summary>Stands where no service is. It is never ready, and the game goes the way that it goes without the service.</summary>
public class StandInService(string name) : OutsideService(name)
{
    private readonly string name = name;

    protected override void OnStart(Action<bool> finished)
    {
        LogUtils.Log($"{name} is not part of this build; a stand-in answers that it is not there.");
        finished(false);
    }
}
