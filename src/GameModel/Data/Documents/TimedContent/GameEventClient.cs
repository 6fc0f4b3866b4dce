/*
 * Gives a game event a sprite, a description and its nested challenge display data.
 */
namespace Solvane.GameModel.Data;

[Document("game_event", Client = true)]
public partial class GameEventClient : ClientGameMold
{
    [Key] public SpriteRefClient? sprite;
    [Key] public TranslateEntryClient? description;
    [Key] public ChallengeClient[]? challenges;
}
