/*
 * Tells the client how to show a research: its tier, a translated description and a sprite.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("research", Client = true)]
public partial class ResearchClient : ClientGameMold
{
    [Key(Lenient | Quiet)] public int tier;
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
}
