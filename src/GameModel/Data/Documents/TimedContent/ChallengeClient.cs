/*
 * Holds the display data of a challenge, under the document name that ChallengeMold also uses.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("challenge", Client = true)]
public partial class ChallengeClient : ClientGameMold
{
    [Key] public ChallengeCategoryClient? category;
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
    [Key] public SpriteRefClient? hud_icon;
    /// <summary>
    /// Both the array and its entries may be null, so check each before use.
    /// </summary>
    [Key] public string?[]? locations;
    [Key(Lenient | Quiet)] public string? special_challenge_subtype;
}
