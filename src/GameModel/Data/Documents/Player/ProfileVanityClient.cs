/*
 * Supplies the description and sprite of a profile vanity item, and whether it is hidden.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("profile_vanity", Client = true)]
public partial class ProfileVanityClient : ClientGameMold
{
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
    [Key(Lenient)] public bool hidden;
}
