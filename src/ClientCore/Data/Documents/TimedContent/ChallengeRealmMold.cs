/*
 * Ties a challenge to one realm, named by id and not nested.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("challenge_realm", Runtime = typeof(ChallengeRealm))]
public partial class ChallengeRealmMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long realm;
}
