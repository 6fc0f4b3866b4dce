/*
 * Client-side look of a currency: description and sprite, with rarity and priority. CurrencyMold
 * holds the amount.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("currency", Client = true)]
public partial class CurrencyClient : ClientGameMold
{
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
    [Key(Lenient | Quiet)] public int rarity;
    [Key] public int priority;
}
