/*
 * Groups challenges into past, active and future arrays, any of which may be null.
 */
namespace Solvane.GameModel.Data;

[Document("_challenges", Runtime = typeof(PlayerChallenges))]
public partial class PlayerChallengesMold : JsonGameMold
{
    [Key] public ChallengeMold[]? past;
    [Key] public ChallengeMold[]? active;
    [Key] public ChallengeMold[]? future;
}
