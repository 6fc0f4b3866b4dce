using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Storage;

/// <summary>One change of the server's state, with everything that it may read and write.</summary>
public sealed class StoreChange
{
    private readonly Sql sql;
    private readonly Stack<Action> undoings = [];

    /// <param name="sql">Where the state is.</param>
    /// <param name="now">The second of the change.</param>
    /// <param name="scores">What earlier changes have read; null beside them.</param>
    internal StoreChange(Sql sql, long now, StrongBox<KnownScores?>? scores = null)
    {
        this.sql = sql;
        (Now, Present) = (now, now);
        Players = new PlayerTable(sql);
        People = new PeopleTable(sql, scores ?? new());
        Documents = new DocumentTable(sql, People);
        Notifications = new NotificationTable(sql);
        Conversations = new ConversationTable(sql);
        Places = new PlaceTable(sql);
        Ground = new GroundTable(sql);
        Returns = new ReturnTable(sql);
        Marches = new MarchTable(sql);
        Plans = new PlanTable(sql);
        Payments = new PaymentTable(sql);
        OuterAccounts = new OuterAccountTable(sql);
        Events = new EventTable(sql, () => Now, Pushes.Players);
        LastCalls = new LastCallTable(sql);
    }

    /// <summary>Server time in seconds, the same during the whole change but for what was due earlier.</summary>
    public long Now { get; private set; }

    /// <summary>The second of the change itself, also while it does what was due earlier.</summary>
    internal long Present { get; }

    public PlayerTable Players { get; }

    public PeopleTable People { get; }

    public DocumentTable Documents { get; }

    public NotificationTable Notifications { get; }

    public ConversationTable Conversations { get; }

    public PlaceTable Places { get; }

    public GroundTable Ground { get; }

    public ReturnTable Returns { get; }

    public MarchTable Marches { get; }

    public PlanTable Plans { get; }

    public PaymentTable Payments { get; }

    public OuterAccountTable OuterAccounts { get; }

    public EventTable Events { get; }

    public PushList Pushes { get; } = new();

    internal LastCallTable LastCalls { get; }

    /// <summary>Tells what to forget, should that be taken back which has been changed until now.</summary>
    internal void WhenUndone(Action forget) => undoings.Push(forget);

    /// <summary>Does something that was due at an earlier second, as if it were now.</summary>
    internal void At(long time, Action step)
    {
        long now = Now;
        Now = time;
        try
        {
            step();
        }
        finally
        {
            Now = now;
        }
    }

    /// <summary>Runs a part of the change and takes it back unless it succeeds.</summary>
    internal ServerReply Attempt(Func<ServerReply> part)
    {
        (int pushes, int earlier) = (Pushes.Pushes.Count, undoings.Count);
        bool kept = false;
        sql.Run("SAVEPOINT part");
        try
        {
            ServerReply reply = part();
            kept = reply.IsSuccess;
            return reply;
        }
        finally
        {
            if (!kept)
            {
                Pushes.KeepFirst(pushes);
                Undo(earlier);
                if (sql.IsInTransaction)
                    sql.Run("ROLLBACK TO part");
            }

            // After a failed write this part may be gone; an error about that would hide the first one.
            if (sql.IsInTransaction)
                sql.Run("RELEASE part");
        }
    }

    /// <summary>Runs a part that concerns one player or march of many. One that fails is taken back, and stops no others.</summary>
    /// <returns>Whether it has succeeded; if not, the log says why.</returns>
    internal bool TryAlone(Action part)
    {
        try
        {
            return Attempt(() =>
            {
                part();
                return ServerReply.Success();
            }).IsSuccess;
        }
        catch (Exception fault) when (fault is not SqliteException)
        {
            if (fault is not DamagedRecordException)
                FrameworkLogger.Exception(fault);
            return false;
        }
    }

    /// <summary>Lets those know whose changes are taken back: all but the first so many.</summary>
    internal void Undo(int kept = 0)
    {
        People.ForgetScores();
        while (undoings.Count > kept)
            undoings.Pop()();
    }
}
