/*
 * Builds a support ticket as a URL-encoded form and posts it to the address in the deployment
 * settings. SendSupportRequest appends the extra data to the message, has WriteForm add device,
 * game and player details, and queues the request on the game's HTTP handler. The outcome reaches
 * the caller only through the finished callback, while failures are also logged. The category
 * helpers turn numbers or enum values into the names that the form carries.
 */
using System.Globalization;

namespace Solvane.ClientCore.Services;

public enum SupportCategory
{
    Unknown = 0,
    AccountIssue = 1,
    PaymentIssue = 2,
    BugReport = 3,
    TechnicalIssue = 4,
    VerbalAbuse = 5,
    Other = 6,
    AccountDeletion = 7,
}

/// <summary>Sends what a player writes to the people who help, with what they need to know of the game and its player.</summary>
public static class SharedSupportUtils
{
    /// <summary>The answer of a service that has taken a ticket.</summary>
    private const string Taken = "0";

    /// <summary>
    /// Indexed by the numeric value of SupportCategory, so the order here must match the enum; a
    /// new category needs its name at the same position.
    /// </summary>
    private static readonly string[] categories =
        ["unknown", "account_issue", "payment_issue", "bug_report", "technical_issue", "verbal_abuse", "other", "account_deletion"];

    /// <param name="email">Where the answer goes.</param>
    /// <param name="message">What has happened.</param>
    /// <param name="category">One of <see cref="GetSupportCategory(int)"/>.</param>
    /// <param name="buildVersion">Of the game.</param>
    /// <param name="data">What the game adds to the message.</param>
    /// <param name="tags">By which the ticket is found.</param>
    /// <param name="finished">Called once, with whether the ticket has been taken.</param>
    public static void SendSupportRequest(
        string email,
        string message,
        string category,
        string buildVersion,
        IReadOnlyDictionary<string, string>? data,
        IReadOnlyList<string>? tags,
        Action<bool> finished)
    {
        string address = DeploymentSettings.Current.TicketAddress;
        // With no address or no HTTP handler, finished is called with false before this method
        // returns, so callers must be ready for an immediate answer.
        if (address.Length == 0 || GameManager.Current?.GetNetworkHandler().HttpHandler is not { } http)
        {
            LogUtils.LogError("Support service is missing or does not implement GetSupportUrl");
            finished(false);
            return;
        }

        var request = new HttpRequestData(address,
            FileUtils.GetBytes(WriteForm(email, AppendData(message, data), category, buildVersion, tags)));
        // Attached before the request is queued, so that no answer can come ahead of the handler.
        request.ResponseEvent += (_, args) =>
        {
            string? answer = HttpEventArgs.GetText(args);
            // A successful transfer is not enough: the body must be exactly "0", so any other
            // text, even with whitespace around it, counts as a refusal.
            bool isTaken = args.Response.Result == NetworkResult.Success && answer == Taken;
            if (!isTaken)
                LogUtils.LogError($"Support Failed to send Result: {args.Response.Message ?? answer}");
            finished(isTaken);
        };
        http.QueueHttpRequest(request);
    }

    /// <summary>
    /// The cast to uint makes negative numbers huge, so one comparison catches both ends: -1 and 8
    /// both give "unknown", while 3 gives "bug_report".
    /// </summary>
    public static string GetSupportCategory(int category) => categories[(uint)category < (uint)categories.Length ? category : 0];

    public static string GetSupportCategory(SupportCategory category) => GetSupportCategory((int)category);

    public static bool ValidateEmailAddress(string? address) => JoinMailingListTask.IsEmailValid(address);

    /// <summary>
    /// Null or empty data leaves the message untouched; otherwise "Hi" with level = 5 becomes "Hi",
    /// the heading and "level: 5", each on its own line.
    /// </summary>
    public static string AppendData(string message, IReadOnlyDictionary<string, string>? data) => data is not { Count: > 0 }
        ? message
        : $"{message}\n*** Ticket Data ***{string.Concat(data.Select(pair => $"\n{pair.Key}: {pair.Value}"))}";

    private static string WriteForm(string email, string message, string category, string buildVersion, IReadOnlyList<string>? tags)
    {
        var manager = GameManager.Current;
        GameInformation? game = manager?.GetGameInformationProvider();
        List<(string Key, string? Value)> fields =
        [
            ("email", email),
            ("info", message),
            ("game_version", buildVersion),
            ("device", Application.DeviceModel),
            ("device_language", LanguageUtils.Get2LetterISOCodeFromSystemLanguage()),
            ("os", Application.OperatingSystem),
            ("cat", category),
            ("hwid", game?.GetDeviceUid()),
            ("platform", game?.GetPlatform()),
            .. (tags ?? []).Select(tag => ("tag[]", (string?)tag)),
        ];
        // Without a current player these fields are left out altogether, so a ticket can still be
        // sent before sign-in.
        if (Player.GetCurrentPlayer() is { } player)
        {
            fields.Add(("player_name", player.GetName()));
            fields.Add(("player_id", player.UniqueId.ToString(CultureInfo.InvariantCulture)));
            fields.Add(("zdm", player.zdmCode));
            fields.Add(
                ("avg_response_time", manager?.GetNetworkStatistics().GetAverageResponseTime().ToString(CultureInfo.InvariantCulture)));
        }

        // Keys and values are both escaped, so an & or = in the player's message cannot split a
        // field; "tag[]" goes out as "tag%5B%5D", once per tag. Null values are sent as empty
        // ones.
        return string.Join('&', fields.Select(one => $"{Uri.EscapeDataString(one.Key)}={Uri.EscapeDataString(one.Value ?? "")}"));
    }
}
