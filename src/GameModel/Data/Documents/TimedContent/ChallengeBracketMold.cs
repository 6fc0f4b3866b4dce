/*
 * Gives a range of core levels its own tiers; ChallengeMold.brackets holds these.
 */
namespace Solvane.GameModel.Data;

[Document("challenge_bracket", Runtime = typeof(ChallengeBracket))]
public partial class ChallengeBracketMold : JsonGameMold
{
    [Key] public int min_core_level;
    [Key] public int max_core_level;
    [Key] public ChallengeTierMold[]? tiers;
    [Key] public bool combined;
}
