/*
 * Holds one line of a chat channel, with the sender's name, alliance and realm stored beside the
 * text. Channel keeps these lines sorted by Id, and readers of any message reach the text and its
 * translations through IMessage. The static checks test a text before it becomes a line; setting
 * Content does not run them.
 */
namespace Solvane.GameModel.Data;

public partial class Chat : GameData, IMessage
{
    public const int ContentMaxLength = 200;

    [From("sender_name")] public string? SenderName { get; set; }
    [From("alliance_uid")] public long AllianceUid { get; set; }
    [From("alliance_tag")] public string? AllianceTag { get; set; }
    [From("alliance_rank_subtype")] public string? AllianceRankSubtype { get; set; }
    [From("alliance_faction")] public int AllianceFaction { get; set; }
    /// <summary>
    /// Channel sorts by this and UpdateChat replaces the line that has the same id, so two lines
    /// sharing one would be confused.
    /// </summary>
    [From("id")] public long Id { get; set; }
    [From("display")] public ChatDisplayType Display { get; set; }
    [From("icon")] public int Icon { get; set; }
    [From("vip_level")] public int VipLevel { get; set; }
    [From("realm_uid")] public long RealmUid { get; set; }
    [From("home_realm_uid")] public long HomeRealmUid { get; set; }
    [From("sender")] public long Sender { get; set; }
    [From("sent_ts")] public long SentTime { get; set; }
    [From("capturable")] public string? Capturable { get; set; }
    [From("admin")] public bool Admin { get; set; }
    [From("translations")] public List<Translation> Translations { get; } = [];
    [From("content")] public string Content { get; set; } = "";
    [From("language")] public string? Language { get; set; }
    [From("title_subtype")] public string? TitleSubtype { get; set; }
    public bool IsTagParsed { get; set; }

    IReadOnlyList<Translation> IMessage.Translations => Translations;

    /// <summary>
    /// The null check has to come first, since the length check reads the string.
    /// </summary>
    public static bool IsContentValid(string? content) =>
        content != null && IsContentLengthValid(content) && !StringUtils.ContainsControlCharacters(content);

    /// <summary>
    /// Counts UTF-16 units, so many emoji take two: 1 and 200 pass, 0 and 201 fail.
    /// </summary>
    public static bool IsContentLengthValid(string chat) => chat.Length is > 0 and <= ContentMaxLength;

    /// <summary>Null in a session without chats.</summary>
    public string? GetContentForLanguage(string language) =>
        SharedPlayerUtils.GetServiceNoErrors<IChatManager>()?.GetContentForLanguage(this, language);
}
