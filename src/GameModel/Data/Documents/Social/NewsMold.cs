/*
 * Describes a news item: header, language, times, content blocks and the realms it is tied to.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("news", Runtime = typeof(News))]
public partial class NewsMold : JsonGameMold
{
    [Key] public string? language;
    [Key] public string? header;
    [Key(Lenient | Quiet)] public string? url;
    [Key(Lenient)] public long uid;
    [Key] public int image_id;
    [Key(Lenient | Quiet)] public long created_ts;
    [Key(Lenient | Quiet)] public long start_ts;
    [Key(Lenient | Quiet)] public long event_ts;
    /// <summary>
    /// Refers to a reward by number; no NewsRewardMold is nested here.
    /// </summary>
    [Key(Lenient | Quiet)] public long news_reward;
    [Key] public NewsContentMold[]? content;
    [Key] public NewsRealmMold[]? news_realms;
}
