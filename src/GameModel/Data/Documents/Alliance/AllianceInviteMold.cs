/*
 * Links the sender of an alliance invite to its target by 64-bit ids, with creation and decline
 * times.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("alliance_invite", Runtime = typeof(AllianceInvite))]
public partial class AllianceInviteMold : JsonGameMold
{
    [Key(Lenient)] public long target;
    [Key(Lenient)] public long sender;
    [Key(Lenient | Quiet)] public long decline_ts;
    [Key(Lenient | Quiet)] public long created_ts;
}
