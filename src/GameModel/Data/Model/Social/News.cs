/*
 * Describes one news entry in one language: header, image, times, content blocks and the realms
 * listed for it. The reward is held only as a number; its contents are in a NewsReward.
 */
namespace Solvane.GameModel.Data;

public partial class News : GameData
{
    [From("language")] public string Language { get; set; } = "";
    [From("header")] public string Header { get; set; } = "";
    [From("uid")] public long UniqueId { get; set; }
    [From("image_id")] public int ImageId { get; set; }
    [From("url")] public string? Url { get; set; }
    [From("created_ts")] public long CreatedTime { get; set; }
    [From("start_ts")] public long StartTime { get; set; }
    [From("event_ts")] public long EventTime { get; set; }
    [From("news_reward")] public long NewsRewardUid { get; set; }
    [From("content")] public readonly List<NewsContent> content = [];
    [From("news_realms")] public readonly List<NewsRealm> newsRealms = [];
}
