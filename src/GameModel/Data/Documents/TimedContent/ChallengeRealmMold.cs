/*
 * Ties a challenge to one realm number, as an element of ChallengeMold.challenge_realms.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("challenge_realm", Runtime = typeof(ChallengeRealm))]
public partial class ChallengeRealmMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long realm;
}
