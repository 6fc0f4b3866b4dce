/*
 * Wraps an array of ChallengePointSourceClient, which holds the actual point data.
 */
namespace Solvane.GameModel.Data;

[Document("challenge_point", Client = true)]
public partial class ChallengePointClient : ClientGameMold
{
    [Key] public ChallengePointSourceClient[]? sources;
}
