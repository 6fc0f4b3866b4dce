namespace Solvane.ClientFramework.Threading;

/// <summary>Owns the process's one <see cref="MessageQueue"/>; the boot component drains it once per frame.</summary>
public sealed class MessageHandler
{
    private static MessageHandler? instance;

    private readonly MessageQueue messageQueue = new();

    private MessageHandler()
    {
    }

    public static MessageHandler Instance() =>
        instance ?? Interlocked.CompareExchange(ref instance, new MessageHandler(), null) ?? instance;

    public static bool HasMessageHandler() => instance != null;

    /// <summary>Posts the event, or runs it at once while there is no queue yet.</summary>
    public static void InvokeSafe(ref EventHandler? handlers, object? sender, EventArgs? eventArgs = null) =>
        PostOrRun(handlers, sender, eventArgs);

    /// <inheritdoc cref="InvokeSafe"/>
    public static void InvokeSafeByValue(EventHandler? handlers) => PostOrRun(handlers, null, null);

    /// <inheritdoc cref="InvokeSafe"/>
    public static void InvokeGenericSafe<T>(ref EventHandler<T>? handlers, object? sender, T eventArgs)
    {
        if (HasMessageHandler())
            MessageQueue.InvokeGeneric(ref handlers, sender, eventArgs);
        else
            handlers?.Invoke(sender, eventArgs);
    }

    public MessageQueue GetMessageQueue() => messageQueue;

    public void ProcessQueue() => messageQueue.Dispatch();

    private static void PostOrRun(EventHandler? handlers, object? sender, EventArgs? eventArgs)
    {
        if (HasMessageHandler())
            MessageQueue.Invoke(handlers, sender, eventArgs);
        else
            handlers?.Invoke(sender, eventArgs!);
    }
}
