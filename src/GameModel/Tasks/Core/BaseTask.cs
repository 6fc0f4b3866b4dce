namespace Solvane.GameModel.Tasks;

/// <summary>
/// One action of the player. It is checked against the rules, changes the model at once and asks the server with one command.
/// The answer settles the change; where the task can, a refusal takes it back.
/// </summary>
/// <example><code>
/// var task = new UpgradeStructureTask(structure);
/// if (task.Execute())
///     task.RequestFailedEvent.Add((_, _) => Complain());
/// </code></example>
public abstract class BaseTask
{
    /// <summary>So many seconds an order may be on its way. After longer ones the server has done it as of so many seconds ago.</summary>
    public const int LongestWay = 30;

    [ThreadStatic] private static BaseTask? running;
    [ThreadStatic] private static bool isUnattended;

    private bool failed;
    private bool received;
    private bool executed;
    private bool isPressed;
    private long moment;

    /// <summary>The server refused, and what can be taken back is back. The <see cref="NetCommandRequest"/> is the sender.</summary>
    public EventSlot<TaskEventArgs> RequestFailedEvent { get; } = new();

    /// <summary>The same command goes out again; an answer follows.</summary>
    public EventSlot<TaskEventArgs> RequestRetryEvent { get; } = new();

    /// <summary>The server did it, and the model shows what it said.</summary>
    public EventSlot<TaskEventArgs> RequestReceivedEvent { get; } = new();

    /// <summary>Refused, because the answer to one like it is not here yet.</summary>
    public bool MustWait { get; private set; }

    /// <summary>The task that is changing the model just now, and has the server to ask.</summary>
    internal static BaseTask? Running => running;

    /// <summary>
    /// Gives orders that the game gives by itself, be its player there or not. Nothing that has come before them counts as seen.
    /// </summary>
    public static void GiveUnattended(Action orders)
    {
        bool outer = isUnattended;
        isUnattended = true;
        try
        {
            orders();
        }
        finally
        {
            isUnattended = outer;
        }
    }

    /// <summary>Checks the action, applies it and sends it. False when it was refused here; then nobody hears of it again.</summary>
    public bool Execute() => Execute(isMeantOnce: false);

    /// <summary>
    /// For what players press: whoever gives the same order again before its answer, in a window that was closed and opened or in another
    /// one, means it once, and hears that answer. What counts at once is seen at once, and can be meant twice.
    /// </summary>
    public bool ExecuteOnce()
    {
        isPressed = true;
        return Execute(IsMeantOnce);
    }

    /// <summary>Checks and applies the action without telling the server.</summary>
    public bool Simulate()
    {
        if (!Validate())
        {
            LogUtils.Log("Failed validation: " + GetType().FullName);
            return false;
        }

        if (!OnExecute())
        {
            LogUtils.Log("Failed execute: " + GetType().FullName);
            return false;
        }

        MarkExecuted();
        return true;
    }

    /// <summary>
    /// Takes over an answer that came over no link, after <see cref="Simulate"/>: a server runs the tasks of its players too.
    /// </summary>
    /// <param name="data">What the answer holds under "data".</param>
    public void Confirm(JsonData data) => OnRequestReceived(
        new NetCommandRequest(requestId: 0, groupId: -1, new NetCommand("")) { JsonData = new JsonData { [LinkWords.Data] = data } });

    /// <summary>
    /// For what tells players that something has happened: runs it with the server's agreement, at once if that is
    /// there, and never after a refusal.
    /// </summary>
    public void WhenAgreed(Action action)
    {
        if (received)
            action();
        else if (!failed)
            RequestReceivedEvent.Add((_, _) => action());
    }

    /// <summary>Gives the task up before it has run.</summary>
    public void FailEarly()
    {
        failed = true;
        ClearEvents();
    }

    /// <summary>
    /// So many seconds after the order the server has begun, as it looks back no further than
    /// <see cref="MostLookBack"/>. Known with the answer.
    /// </summary>
    protected long Delay { get; private set; }

    /// <summary><see cref="LongestWay"/>, or less for what others have to hear of in time.</summary>
    protected virtual int MostLookBack => LongestWay;

    /// <summary>The model counts from the moment of the order, so the server has to do the same, however late it hears of it.</summary>
    protected virtual bool CountsAtOnce => true;

    /// <summary>Whether the same order, given again before its answer, is the same wish.</summary>
    protected virtual bool IsMeantOnce => !CountsAtOnce;

    /// <inheritdoc cref="NetCommand.IsQuestion"/>
    protected virtual bool IsQuestion => false;

    /// <summary>Whether the game may have given it by itself, so that it does not show that its player is there.</summary>
    protected virtual bool IsUnattended => isUnattended;

    /// <summary>What the game asks or tells by itself is not urgent.</summary>
    protected virtual NetCommandHaste Haste => NetCommandHaste.Urgent;

    /// <summary>
    /// A second order of its kind would only undo what the first has paid for, as another name does, so it has to wait for the answer.
    /// </summary>
    protected virtual bool UndoesTheLast => false;

    protected virtual string Kind => GetType().Name;

    /// <summary>Whether the action is allowed now.</summary>
    public abstract bool Validate();

    /// <summary>Lets go of all who listen. A task with events of its own clears them too.</summary>
    public virtual void ClearEvents()
    {
        RequestFailedEvent.Clear();
        RequestRetryEvent.Clear();
        RequestReceivedEvent.Clear();
    }

    /// <summary>Changes the model. Every check that can fail comes before the first change, since false takes nothing back.</summary>
    protected abstract bool OnExecute();

    /// <summary>What to ask of the server; null for an action that is the client's own.</summary>
    protected abstract NetCommand? CreateNetCommand();

    /// <summary>Takes over what the server said.</summary>
    protected virtual void OnRequestReceived(NetCommandRequest request)
    {
    }

    /// <summary>Takes back what the task can.</summary>
    protected virtual void OnRequestFailed(NetCommandRequest request)
    {
    }

    protected virtual void OnRequestRetry(NetCommandRequest request)
    {
    }

    private bool Execute(bool isMeantOnce)
    {
        if (failed)
        {
            LogUtils.LogError("Task failed already");
            return false;
        }

        if (CountsAtOnce)
            GameClient.Session?.GetResourceProducer()?.CatchUp();
        if (!Validate())
            return Refuse("Failed validation: " + GetType().FullName);
        if (GameClient.GetManager()?.GetNetworkHandler() is not { } network)
        {
            // The players of a server have nobody to ask, and that is no news.
            FailEarly();
            return false;
        }

        if (!network.CommandHandler.IsEnabled())
            return Refuse("Failed task as we are disconnected");
        // What has no number yet is another thing each time.
        string kind = Kind + " ";
        string? wish = isMeantOnce && CreateNetCommand() is { Prerequisite: null } wanted
            ? $"{kind}{wanted.Command}?{wanted.Params}"
            : null;
        if (wish != null && network.CommandHandler.Find(command => command.Wish == wish) is { } underWay)
        {
            Join(underWay);
            return true;
        }

        if (UndoesTheLast && network.CommandHandler.ContainsCommand(one => one.Wish?.StartsWith(kind, StringComparison.Ordinal) == true))
        {
            MustWait = true;
            return Refuse("Another one is under way: " + GetType().FullName);
        }

        if (!ExecuteHere())
            return Refuse("Failed execute: " + GetType().FullName);
        MarkExecuted();
        NotifyServer(wish);
        return true;
    }

    private bool ExecuteHere()
    {
        BaseTask? outer = running;
        running = this;
        try
        {
            return OnExecute();
        }
        finally
        {
            running = outer;
        }
    }

    /// <summary>The task that has sent the command does all that the answer asks for.</summary>
    private void Join(NetCommand underWay)
    {
        MarkExecuted();
        underWay.ResponseReceived += (request, _) => RequestReceivedEvent.Post(request, new TaskEventArgs(this));
        underWay.ResponseFailed += (request, _) =>
        {
            if (request is NetCommandRequest { Error: var error } && !ErrorUtils.IsRetryError((int)error))
                RequestFailedEvent.Post(request, new TaskEventArgs(this));
        };
    }

    private bool Refuse(string reason)
    {
        LogUtils.Log(reason);
        FailEarly();
        return false;
    }

    private void MarkExecuted()
    {
        if (executed)
            LogUtils.LogError("Executed multiple times");
        executed = true;
    }

    private void NotifyServer(string? wish)
    {
        if (CreateNetCommand() is not { } command)
        {
            LogUtils.LogWarning("Client side only command: " + this);
            received = true;
            return;
        }

        // Nobody waits for what the game orders by itself.
        NetCommandHaste haste = IsUnattended && Haste == NetCommandHaste.Urgent ? NetCommandHaste.Ordinary : Haste;
        (command.Wish, command.IsQuestion, command.Haste) = (wish, IsQuestion, haste);
        // What an answer leads to is asked for now, and not when that was ordered.
        moment = CountsAtOnce ? TimerManager.GetServerTimeSeconds() : TimerManager.Instance()?.GetTickTime() ?? 0;
        if (ServerConfigKeys.OrderMoments.Value)
        {
            command.AddParam(CountsAtOnce ? WireWords.OrderTime : WireWords.WishTime, moment);
            if (isPressed && !CountsAtOnce)
                command.AddParam(WireWords.Pressed, 1);
            // This server has another code for clients that have to load anew after a refusal.
            command.RecoverableSyncError = true;
            if (IsUnattended)
                command.AddParam(LinkWords.Unattended, 1);
        }

        if (!GameClient.GetManager()!.GetNetworkHandler()!.CommandHandler.QueueCommand(command))
        {
            LogUtils.LogError("Unable to send: " + command.Command);
            return;
        }

        command.ResponseFailed += RequestFailed;
        command.ResponseReceived += RequestReceived;
        Reconciler.Current?.Watch(command, moment, CountsAtOnce);
        // A window can still be open about what the server has refused to make.
        Orders.RefuseHopeless();
    }

    private void RequestReceived(object? sender, EventArgs args)
    {
        if (sender is not NetCommandRequest request)
            return;
        if (failed)
            LogUtils.LogError("Task failed before received.");
        else if (received)
            LogUtils.LogError("Task received multiple times.");

        // The caller must hear of the answer, also when the task could not make sense of it.
        Guarded.Run(() => TakeAnswer(request));
        RequestReceivedEvent.Post(request, new TaskEventArgs(this));
        received = true;
        ClearEvents();
    }

    /// <summary>What begins with the answer has begun when it was ordered.</summary>
    private void TakeAnswer(NetCommandRequest request)
    {
        long answered = request.JsonData.Get(LinkWords.Time).GetLong(warn: false);
        if (moment > 0 && ServerConfigKeys.OrderMoments.Value)
            Delay = Math.Max(0, answered - MostLookBack - moment);
        if (CountsAtOnce || moment < 1 || !ServerConfigKeys.OrderMoments.Value || TimerManager.Instance() is not { } clock)
        {
            OnRequestReceived(request);
            return;
        }

        // By a clock that is slow, what is over in the answer may be yet to end here, and would count once more.
        clock.At(answered, clock.CatchUp);
        clock.At(moment + Delay, () => OnRequestReceived(request));
    }

    private void RequestFailed(object? sender, EventArgs args)
    {
        if (sender is not NetCommandRequest request)
            return;
        if (ErrorUtils.IsRetryError((int)request.Error))
        {
            OnRequestRetry(request);
            RequestRetryEvent.Post(request, new TaskEventArgs(this));
            return;
        }

        if (failed)
            LogUtils.LogError("Task failed multiple times.");
        else if (received)
            LogUtils.LogError("Task failed that was received.");

        Guarded.Run(() => OnRequestFailed(request));
        RequestFailedEvent.Post(request, new TaskEventArgs(this));
        failed = true;
        ClearEvents();
    }
}
