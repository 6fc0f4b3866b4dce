using System.Globalization;
using Microsoft.Extensions.Time.Testing;
using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

/// <content>What is on its way between client and server, which takes no time unless the link is slow.</content>
internal sealed partial class LinklessGame
{
    private static readonly TimeSpan retryDelay = TimeSpan.FromSeconds(1);

    private readonly Queue<(DateTimeOffset Arrival, string Call)> up = new();
    private readonly Queue<(DateTimeOffset Arrival, string Packet)> down = new();
    private readonly FakeTimeProvider linkClock;
    private DateTimeOffset lastArrival;
    private DateTimeOffset nextTry = DateTimeOffset.MaxValue;

    /// <summary>Null lets everything arrive at once.</summary>
    public SlowLink? Link { get; set; }

    /// <summary>So many answers are lost with the link. The client signs in again, hears its events, and asks once more.</summary>
    public int AnswersToLose { get; set; }

    /// <summary>False after the two sides have fallen out: then the game has to load anew.</summary>
    public bool IsInStep => manager.GetNetworkHandler().CommandHandler.IsEnabled();

    /// <summary>Until nothing is on its way any more.</summary>
    public void Settle()
    {
        BringWhatIsDue();
        while (FindNextArrival() is var next && next < DateTimeOffset.MaxValue)
            PassTo(next);
    }

    /// <summary>The clock is ahead all at once, and whatever was due meanwhile is late.</summary>
    public void Jump(TimeSpan ahead)
    {
        clock.Advance(ahead);
        GoOnTo(clock.GetUtcNow());
    }

    /// <summary>The computer sleeps for less time than after which the game would load anew.</summary>
    public void Sleep(TimeSpan time)
    {
        clock.Sleep(time);
        manager.GetNetworkHandler().JsonResponseHandler.TriggerTimeSync();
        TimerManager.Instance()!.OnTick();
    }

    /// <summary>The link breaks and comes back at once. No answer that is on its way arrives any more.</summary>
    /// <param name="arrives">Whether the server still gets what was ordered last.</param>
    public void BreakLink(bool arrives)
    {
        BringWhatIsDue();
        while (arrives && up.TryDequeue(out var sent))
            Ask(sent.Call, isHeard: false);
        Relink();
    }

    /// <summary>The server is started anew while the client waits for it.</summary>
    public void RestartServer()
    {
        Settle();
        Ask("restart");
        Relink();
        Settle();
        Look();
    }

    private static DateTimeOffset Earlier(DateTimeOffset one, DateTimeOffset other) => one < other ? one : other;

    private static DateTimeOffset Later(DateTimeOffset one, DateTimeOffset other) => one > other ? one : other;

    private void WatchCommands(NetCommandHandler commands)
    {
        commands.SendRequestEvent += (request, _) =>
            up.Enqueue((clock.GetUtcNow() + (Link?.DrawUp() ?? TimeSpan.Zero), ((NetCommandRequest)request!).GetTcpCommandCall()));
        commands.ReceiveRequestEvent += (request, _) =>
        {
            if (((NetCommandRequest)request!).Error == Error.RetryRequest)
                nextTry = clock.GetUtcNow() + retryDelay;
        };
    }

    private DateTimeOffset FindNextArrival()
    {
        DateTimeOffset next = nextTry;
        if (up.TryPeek(out var call))
            next = Earlier(next, call.Arrival);
        return down.TryPeek(out var packet) ? Earlier(next, packet.Arrival) : next;
    }

    /// <summary>Goes on to a moment, with all that arrives until then.</summary>
    private void GoOnTo(DateTimeOffset end)
    {
        BringWhatIsDue();
        do
        {
            DateTimeOffset arrival = FindNextArrival();
            // What has arrived may have brought an end nearer, on both sides.
            long timer = Math.Min(FindNextTimer(), nextWaking);
            DateTimeOffset next = timer > Now && timer < end.ToUnixTimeSeconds()
                ? Earlier(arrival, DateTimeOffset.FromUnixTimeSeconds(timer))
                : arrival;
            TimeSpan passed = Later(Earlier(next, end), clock.GetUtcNow()) - clock.GetUtcNow();
            clock.Advance(passed);
            // The link counts time only while something can be late: it looks at its commands every second.
            if (arrival < DateTimeOffset.MaxValue)
                linkClock.Advance(passed);
            if (nextTry <= clock.GetUtcNow())
                nextTry = DateTimeOffset.MaxValue;
            WakeServerWhenDue();
            // A minute begins before whatever ends in it.
            MessageHandler.Instance().GetMessageQueue().Dispatch();
            TimerManager.Instance()!.EndWhatIsDue();
            BringWhatIsDue();
            // What ends in a new day's first second waits for the news of midnight.
            TimerManager.Instance()!.CatchUp();
            BringWhatIsDue();
        }
        while (clock.GetUtcNow() < end);
    }

    private void BringWhatIsDue()
    {
        MessageQueue queue = MessageHandler.Instance().GetMessageQueue();
        for (; ;)
        {
            queue.Dispatch();
            if (HasCome(down))
            {
                while (HasCome(down))
                    Receive(down.Dequeue().Packet);
            }
            else if (HasCome(up))
            {
                Send(up.Dequeue().Call);
            }
            else if (!queue.HasMessages)
            {
                return;
            }
        }

        bool HasCome(Queue<(DateTimeOffset Arrival, string)> way) => way.TryPeek(out var first) && first.Arrival <= clock.GetUtcNow();
    }

    private void Send(string call)
    {
        if (AnswersToLose < 1)
        {
            Ask(call, reply => Bring((string)reply));
            return;
        }

        AnswersToLose--;
        Ask(call, isHeard: false);
        Relink();
    }

    private void Relink()
    {
        NetCommandHandler commands = manager.GetNetworkHandler().CommandHandler;
        commands.SoftReset();
        ForgetWhatIsUnderWay();
        Ask(string.Create(CultureInfo.InvariantCulture, $"relink {commands.GetRequestQueue().LastAnswered}"));
        // The answer to the login tells the time.
        if (Now > TimerManager.GetServerTimeSeconds())
            TimerManager.Instance()!.SetServerTime(Now);
        commands.Ready();
    }

    private void ForgetWhatIsUnderWay()
    {
        up.Clear();
        down.Clear();
        nextTry = DateTimeOffset.MaxValue;
    }

    /// <summary>
    /// It wakes at the end of the second in which something is due, as it may, and not at its beginning. Orders can be faster then.
    /// </summary>
    private void WakeServerWhenDue()
    {
        if (nextWaking >= Now)
            return;
        Ask("wake");
        BringWhatIsDue();
    }

    /// <summary>Asks the server, and hears what had happened before ahead of the answer, and all else behind it.</summary>
    private JsonData? Ask(string deed, Action<JsonData>? hear = null, bool isHeard = true)
    {
        JsonData answer = ask(string.Create(CultureInfo.InvariantCulture, $"{Now} {deed}"));
        nextWaking = (long)answer["next"];
        if (isHeard && answer["earlier"] is { } earlier)
            Bring((string)earlier);
        if (answer["result"] is { } result)
            hear?.Invoke(result);
        if (isHeard && answer["events"] is { } events)
            Bring((string)events);
        return answer["result"];
    }

    /// <summary>Whatever comes later arrives later: behind something slow, all arrive together.</summary>
    private void Bring(string packet)
    {
        lastArrival = Later(lastArrival, clock.GetUtcNow() + (Link?.DrawDown() ?? TimeSpan.Zero));
        down.Enqueue((lastArrival, packet));
    }

    private void Receive(string packet)
    {
        TcpPacketHandler packets = manager.GetNetworkHandler().TcpHandler.PacketHandler;
        packets.GetPacketFilter(TcpPacketType.Json)!.ReceivePacket(packets, packet, TimerManager.GetClientTimeMilliseconds());
    }
}
