/*
 * Carries a notification with its sent time, read flag, optional reward and numeric reward source;
 * extra details travel as DataMold key and value pairs.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("notification", Runtime = typeof(Notification))]
public partial class NotificationMold : JsonGameMold
{
    [Key(Lenient)] public long id;
    [Key(Lenient | Quiet)] public long sent_ts;
    [Key] public bool read;
    [Key] public RewardMold? reward;
    [Key(Lenient | Quiet)] public int reward_source;
    [Key] public DataMold[]? data;
}
