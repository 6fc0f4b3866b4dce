/*
 * Turns log calls into JSON reports and posts them over HTTP. Init stores the game's details, Log
 * builds a report, and Start supplies the player and lets sending begin; until then reports wait
 * in a bounded queue. Each successful response sends the next queued report, so the queue drains
 * as a chain. A failed response calls Stop, which empties the queue and makes Log drop later
 * reports. The single instance's state is changed under one lock.
 */
using System.Globalization;
using System.Net;

namespace Solvane.ClientFramework.Log;

/// <summary>
/// Sends selected reports to the maker's diagnostics service, one at a time, once the player is known.
/// The first failure ends it for the rest of the run.
/// </summary>
public sealed class KelmLogger
{
    private const int LongestQueue = 20;

    private static readonly KelmLogger only = new();

    /// <summary>
    /// The lock may be entered again by the thread holding it, which OnRequestResponse relies on
    /// when it calls Stop or PushQueuedEvent.
    /// </summary>
    private readonly Lock access = new();
    private readonly LastEntries<byte[]> eventQueue = new(LongestQueue, refuseWhenFull: true);
    private bool developmentMode;
    private bool initialized;
    /// <summary>
    /// Set by Start and cleared by Stop; while false, reports are only queued.
    /// </summary>
    private bool enabled;
    /// <summary>
    /// True from SendEvent until its response arrives, which keeps requests to one at a time.
    /// </summary>
    private bool sending;
    private string gameName = "";
    private string platform = "";
    private string clientVersion = "";
    private string? uid;
    private IHttpHandler? httpHandler;

    private KelmLogger()
    {
    }

    /// <summary>Where reports are posted; set from the deployment's settings.</summary>
    public static string EntryAddress { get; set; } = "";

    public static void Init(string gameName, string platform, string clientVersion, bool developmentMode, IHttpHandler? httpHandler)
    {
        lock (only.access)
        {
            // A repeated call changes nothing until Stop has cleared the flag.
            if (only.initialized)
                return;
            (only.gameName, only.platform, only.clientVersion) = (gameName, platform, clientVersion);
            (only.developmentMode, only.httpHandler, only.uid) = (developmentMode, httpHandler, null);
            only.initialized = true;
        }
    }

    public static bool IsInitialized() => only.initialized;

    /// <summary>Sends the report or queues it; before <see cref="Init"/> it is dropped.</summary>
    public static void Log(string message, LogLevel severity, KelmCategory category)
    {
        if (only.initialized)
            only.LogMessage(message, GetSeverity(severity), GetCategory(category));
    }

    /// <summary>Reports may leave from now on, in this player's name.</summary>
    public static void Start(long playerId)
    {
        lock (only.access)
        {
            only.uid = playerId.ToString(CultureInfo.InvariantCulture);
            only.enabled = true;
        }
        // Starts the chain for what was queued earlier: with three reports waiting, this sends the
        // first, its response the second, and that response the third.
        MessageQueue.InvokeAction(only.PushQueuedEvent);
    }

    public static void Stop()
    {
        lock (only.access)
        {
            only.initialized = false;
            only.enabled = false;
            only.eventQueue.Clear();
        }
    }

    public static string GetCategory(KelmCategory category) => category switch
    {
        KelmCategory.Purchasing => "purchasing",
        KelmCategory.Networking => "networking",
        KelmCategory.Social => "social",
        KelmCategory.System => "system",
        KelmCategory.Diagnostics => "diagnostics",
        _ => "default",
    };

    public static string GetSeverity(LogLevel severity) => severity switch
    {
        LogLevel.Debug => "debug",
        LogLevel.Warning => "warning",
        LogLevel.Error => "error",
        LogLevel.Exception => "exception",
        _ => "message",
    };

    private void LogMessage(string message, string severity, string category)
    {
        if (string.IsNullOrEmpty(message))
        {
            FrameworkLogger.Error("Missing message content");
            return;
        }
        long now = TimerManager.GetClientTimeSeconds();
        lock (access)
        {
            // With 20 reports waiting, the next is dropped before any JSON is built for it.
            if (eventQueue.Count >= LongestQueue)
                return;
            byte[] report = ConstructMessageJson(SecretMask.Hide(message), severity, category, now);
            if (!enabled || sending)
                eventQueue.Add(report);
            else
                SendEvent(report);
        }
    }

    /// <summary>
    /// The content is fixed at logging time, not at sending: a report queued before Start keeps
    /// "unknown" as its uid, and its time is that of the log call.
    /// </summary>
    private byte[] ConstructMessageJson(string message, string severity, string category, long now)
    {
        var report = new JsonData
        {
            ["game"] = gameName,
            ["platform"] = platform,
            ["category"] = category,
            ["severity"] = severity,
            ["message"] = message,
            ["client_version"] = clientVersion,
            ["client_ts"] = now,
            ["uid"] = uid ?? "unknown",
        };
        return FileUtils.DefaultEncoding.GetBytes(report.ToJson(indented: true));
    }

    /// <summary>
    /// Call it only with the lock held and no request under way.
    /// </summary>
    private void SendEvent(byte[] report)
    {
        sending = true;
        var request = new HttpRequestData(EntryAddress, report, timeout: 0, "application/json");
        // Subscribed before the request is handed over, so that a quick response is not missed.
        request.ResponseEvent += OnRequestResponse;
        if (httpHandler != null)
            httpHandler.QueueHttpRequest(request);
        else
            new HttpRequest(request).Run();
    }

    private void PushQueuedEvent()
    {
        lock (access)
        {
            // Checked again under the lock, because Stop may have run since this was requested, or
            // a new report may already be on its way; in that case its response continues the
            // queue.
            if (initialized && !sending && eventQueue.TryTake(out byte[]? report))
                SendEvent(report!);
        }
    }

    private void OnRequestResponse(object? sender, HttpEventArgs args)
    {
        lock (access)
        {
            // Must come before PushQueuedEvent, which does nothing while a request counts as under
            // way.
            sending = false;
            string? body = HttpEventArgs.GetText(args);
            if (args.Response.Result != NetworkResult.Success)
            {
                Stop();
                string answer = body == null ? "" : " Response: " + body;
                FrameworkLogger.Message($"Logger Disabled: {(HttpStatusCode)args.Response.ResponseCode}{answer}");
                return;
            }
            // An answer that arrives but does not say success is only logged, and only in
            // development mode; unlike a failed request it does not stop the sending.
            if (developmentMode && !string.IsNullOrEmpty(body) && !IsAccepted(body))
                FrameworkLogger.Message("Kelm: Failed - " + body);
            if (enabled)
                PushQueuedEvent();
        }
    }

    private static bool IsAccepted(string body) => JsonUtils.ConvertToJsonData(body) is { } answer && answer.GetBoolean("success");
}
