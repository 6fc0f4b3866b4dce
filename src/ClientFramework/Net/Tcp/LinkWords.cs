/*
 * Holds the literal words that the link's two ends write and compare, so a changed value changes
 * the protocol. As constants they are copied into the assemblies that use them, which must be
 * rebuilt after a change. Being constants also lets them stand in patterns, as in
 * JsonResponse.IsPush.
 */
namespace Solvane.ClientFramework.Net;

/// <summary>The words of the server link, for both of its ends.</summary>
public static class LinkWords
{
    // Lines; what follows the word is separated by one space.
    public const string Call = "call";
    public const string Login = "login";
    /// <summary>
    /// Matched against the whole text, ignoring case, as is pong.
    /// </summary>
    public const string Ping = "ping";
    public const string Pong = "pong";

    // Device authentication and login.
    public const string Device = "device";
    public const string LoginHwid = "login_hwid";
    public const string LoginKey = "login_key";
    public const string DeviceAgent = "device_agent";
    public const string Language = "language";
    public const string Platform = "platform";
    public const string ClientVersion = "client_version";
    public const string Protocol = "protocol";
    public const string SwrveId = "swrve_id";
    public const string CloudKey = "cloud_key";
    public const string ClientTime = "client_time";
    public const string Server = "server";
    public const string LoginCode = "login_code";
    public const string New = "new";
    public const string Answered = "answered";
    public const string BegunWith = "begun_with";
    public const string Unattended = "unattended";

    // Types of what the server says without being asked.
    public const string EventPacket = "event";
    public const string ChatPacket = "chat";
    public const string RealmPacket = "realm";

    // Replies.
    public const string Type = "type";
    /// <summary>
    /// JsonResponse compares the type exactly, so "Success" would count as a failure.
    /// </summary>
    public const string Success = "success";
    /// <summary>
    /// Serves both as a reply type and as the key of the numeric error code.
    /// </summary>
    public const string Error = "error";
    public const string Time = "time";
    public const string Repeated = "repeated";
    public const string Debug = "debug";
    public const string Message = "message";
    /// <summary>
    /// In a failure without a code, this key keeps JsonResponse from logging an error.
    /// </summary>
    public const string Version = "version";
    /// <summary>
    /// The object that holds result, request_id and last_command, and in a device's answer server
    /// and login_code.
    /// </summary>
    public const string Data = "data";
    public const string Result = "result";
    public const string RequestId = "request_id";
    public const string LastCommand = "last_command";
    public const string SecondsRemaining = "seconds_remaining";
    public const string LockedFor = "locked_for";
}
