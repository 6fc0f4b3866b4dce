/*
 * Lets a reward that exists only as a client document be shown and counted like the others.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("custom_reward", Client = true)]
public partial class CustomRewardClient : ClientGameMold, IRewardable
{
    [Key] public TranslateEntryClient? name;
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
    [Key(Lenient | Quiet)] public int rarity;
    /// <summary>
    /// Has no key and is left out of cloning; SetQuantity fills it.
    /// </summary>
    [NotCloned] public long quantity;

    public long GetQuantity() => quantity;

    public void SetQuantity(long value) => quantity = value;

    public string? GetName() => name?.tag;
}
