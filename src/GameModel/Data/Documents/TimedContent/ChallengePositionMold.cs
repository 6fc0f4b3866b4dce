/*
 * Holds a position in one challenge, referenced by number, together with its points, the time of
 * the position and a collected flag.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("challenge_position", Runtime = typeof(ChallengePosition))]
public partial class ChallengePositionMold : JsonGameMold
{
    [Key(Lenient)] public long points;
    [Key(Lenient | Quiet)] public int position;
    [Key(Lenient | Quiet)] public long challenge;
    [Key(Lenient | Quiet)] public long position_ts;
    [Key(Lenient)] public bool collected;
}
