namespace Solvane.ClientCore.Analytics;

/// <summary>
/// Where everything that the game measures is told, once for the whole run. Two of its events also ask the server for an offer that helps:
/// a city that is nearly destroyed, and a price that the player can't pay.
/// </summary>
public abstract class CoreAnalyticsEventsManager
{
    /// <summary>Seconds before the same event is told again.</summary>
    private const long SendDelay = 120;

    private static CoreAnalyticsEventsManager? instance;

    private readonly List<ICoreAnalyticsHandler> handlers = [];
    private readonly List<Action> waiting = [];
    private readonly Dictionary<string, long> lastSent = [];
    private bool init;

    /// <summary>Null before the game has started.</summary>
    public static CoreAnalyticsEventsManager? Get() => instance;

    public static void SetInstance(CoreAnalyticsEventsManager? manager) => instance = manager;

    /// <summary>Calls as soon as the session's handlers know their player.</summary>
    public static void OnManagerInit(Action callback)
    {
        if (instance == null || instance.init)
            callback();
        else
            instance.waiting.Add(callback);
    }

    /// <summary>Tells the handlers of a new session's player, and what has waited for that.</summary>
    public void Init()
    {
        Guarded.Run(InitStates);
        if (init)
            return;
        Guarded.Run(() =>
        {
            foreach (Action callback in waiting.ToArray())
                callback();
            waiting.Clear();
        });
        init = true;
    }

    public void InitStates()
    {
        foreach (ICoreAnalyticsHandler handler in handlers)
            handler.InitStates();
    }

    /// <summary>A new session begins; its player is not known yet.</summary>
    public void Reset() => init = false;

    /// <summary>Whether one of exactly this class is there.</summary>
    public bool HasHandler<T>() => handlers.Exists(handler => handler.GetType() == typeof(T));

    /// <summary>Calls with every handler that is one of these.</summary>
    /// <param name="handlerAction">What it is told.</param>
    /// <param name="awaitManagerInit">Whether it may wait for the session's player.</param>
    public void ProcessHandlers<T>(Action<T> handlerAction, bool awaitManagerInit)
    {
        if (awaitManagerInit)
            OnManagerInit(Pass);
        else
            Pass();

        void Pass()
        {
            foreach (T handler in handlers.OfType<T>())
                handlerAction(handler);
        }
    }

    public void SendCriticalHealth()
    {
        if (!IsDue("critical_health"))
            return;
        ProcessHandlers<ICoreAnalyticsHandler>(handler => handler.SendCriticalHealth(), awaitManagerInit: false);
        PlayerUpdateSalesTask.CreateCriticalHealthTask().Execute();
    }

    public void SendPremiumShopOpened()
    {
        if (IsDue("premium_shop"))
            ProcessHandlers<ICoreAnalyticsHandler>(handler => handler.SendPremiumShopOpened(), awaitManagerInit: false);
    }

    public void SendCurrencyShortage(string currencySubtype)
    {
        if (!IsDue($"{currencySubtype}_shortage"))
            return;
        ProcessHandlers<ICoreAnalyticsHandler>(handler => handler.SendCurrencyShortage(currencySubtype), awaitManagerInit: false);
        PlayerUpdateSalesTask.CreateCurrencyShortageTask(currencySubtype).Execute();
    }

    protected void Add(ICoreAnalyticsHandler handler) => handlers.Add(handler);

    private bool IsDue(string happened)
    {
        long now = TimerManager.GetServerTimeSeconds();
        if (lastSent.TryGetValue(happened, out long last) && last + SendDelay >= now)
            return false;
        lastSent[happened] = now;
        return true;
    }
}
