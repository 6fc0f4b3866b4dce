/*
 * Holds one chat message with its sender's details in flat fields, such as name, icon, alliance
 * and title, so they can be read without looking the sender up. Translations of the content are
 * nested below it.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("chat", Runtime = typeof(Chat))]
public partial class ChatMold : JsonGameMold
{
    [Key(Lenient)] public long id;
    [Key] public int display;
    [Key(Lenient | Quiet)] public long sender;
    [Key(Lenient | Quiet)] public string? sender_name;
    [Key(Lenient)] public bool admin;
    [Key(Lenient | Quiet)] public int icon;
    /// <summary>
    /// Starts at -1, so a message with no VIP level set differs from one at level 0.
    /// </summary>
    [Key(Lenient | Quiet)] public int vip_level = -1;
    [Key(Lenient | Quiet)] public long realm_uid;
    [Key(Lenient | Quiet)] public long home_realm_uid;
    [Key(Lenient | Quiet)] public long alliance_uid;
    [Key(Lenient | Quiet)] public string? alliance_tag;
    [Key(Lenient | Quiet)] public string? alliance_rank_subtype;
    [Key(Lenient | Quiet)] public int alliance_faction;
    [Key(Lenient | Quiet)] public string? title_subtype;
    [Key(Lenient | Quiet)] public string? capturable;
    [Key(Lenient | Quiet)] public long sent_ts;
    [Key] public string? content;
    [Key(Lenient | Quiet)] public string? language;
    [Key] public TranslationMold[]? translations;
}
