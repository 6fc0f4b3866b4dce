/*
 * Tells the client how to present a purchase: its sprites, description and feature type, and
 * whether it's hidden.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("purchase", Client = true)]
public partial class PurchaseClient : ClientGameMold
{
    [Key(Lenient)] public bool hidden;
    [Key(Lenient)] public bool featured;
    [Key] public SpriteRefClient? sprite;
    [Key] public SpriteRefClient? hud_sprite;
    [Key] public TranslateEntryClient? description;
    [Key] public int feature_type;
    /// <summary>
    /// Read from the document but left out of cloning, unlike its neighbours.
    /// </summary>
    [Key, NotCloned] public string? overwrite_tag;
    [Key(Lenient | Quiet)] public int steam_dlc_id;
}
