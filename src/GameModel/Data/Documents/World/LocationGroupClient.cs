/*
 * Holds what a group of locations shares on the client: a description, two sprites, two templates
 * and a prefill count.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("location_group", Client = true)]
public partial class LocationGroupClient : ClientGameMold
{
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
    [Key] public SpriteRefClient? sprite_small;
    [Key] public TemplateRefClient? template;
    /// <summary>
    /// A separate reference from template; nothing here falls back from one to the other when
    /// either is null.
    /// </summary>
    [Key] public TemplateRefClient? template_sea;
    [Key(Lenient | Quiet)] public int template_prefill_count;
}
