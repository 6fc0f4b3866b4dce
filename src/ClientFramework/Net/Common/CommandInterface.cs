/*
 * Path prefixes that begin and end with a slash, so a verb is appended as it stands: Player with
 * "rename" gives "/player/rename". A verb with its own leading slash would double it. As
 * constants, they are copied into each assembly that uses them, so a changed value needs those
 * rebuilt.
 */
namespace Solvane.ClientFramework.Net;

/// <summary>The first part of each command's path; the verb follows.</summary>
public static class CommandInterface
{
    public const string Event = "/event/";
    public const string Auth = "/auth/";
    public const string Carrier = "/carrier/";
    public const string City = "/city/";
    public const string Player = "/player/";
    public const string Structure = "/structure/";
    public const string Research = "/research/";
    public const string Hero = "/hero/";
    public const string Alliance = "/alliance/";
    public const string Cache = "/cache/";
    public const string Mission = "/mission/";
    public const string Objective = "/objective/";
    public const string Preference = "/preference/";
    public const string Realm = "/realm/";
    public const string March = "/march/";
    public const string Challenge = "/challenge/";
    public const string Channel = "/channel/";
    public const string BattlePass = "/battlepass/";
}
