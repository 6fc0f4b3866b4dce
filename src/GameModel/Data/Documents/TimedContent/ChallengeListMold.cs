/*
 * Bundles an array of challenges with one pvp flag.
 */
namespace Solvane.GameModel.Data;

[Document("challenge_list", Runtime = typeof(ChallengeList))]
public partial class ChallengeListMold : JsonGameMold
{
    [Key] public bool pvp;
    [Key] public ChallengeMold[]? challenges;
}
