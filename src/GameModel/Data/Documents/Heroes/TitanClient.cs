/*
 * Holds the texts, sprite and battle template that present a titan on the client; height exists
 * both as a number and as a translated entry.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("titan", Client = true)]
public partial class TitanClient : ClientGameMold, INameable
{
    [Key] public TranslateEntryClient? name;
    [Key(Lenient | Quiet)] public string? classification;
    [Key] public TranslateEntryClient? nature;
    [Key(Lenient | Quiet)] public int height_value;
    [Key] public TranslateEntryClient? height;
    [Key] public TranslateEntryClient? range;
    [Key] public TranslateEntryClient? behavior;
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
    [Key] public TemplateRefClient? battle_template;

    /// <summary>
    /// Returns the name's translation tag, or null without a name.
    /// </summary>
    public string? GetName() => name?.tag;
}
