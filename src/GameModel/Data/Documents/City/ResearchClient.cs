/*
 * Tells how the client shows a research: its tier, translated description and sprite.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("research", Client = true)]
public partial class ResearchClient : ClientGameMold
{
    [Key(Lenient | Quiet)] public int tier;
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
}
