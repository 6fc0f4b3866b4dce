/*
 * Describes one category of march boosts: its texts, its buff, and the march intents and item
 * subtypes it lists.
 */
namespace Solvane.GameModel.Data;

[Document("march_boost_category", Client = true)]
public partial class MarchBoostCategoryClient : ClientGameMold
{
    [Key] public MarchBoostBuffInfoClient? buff_info;
    [Key] public TranslateEntryClient? title;
    [Key] public TranslateEntryClient? description;
    /// <summary>
    /// Both the array and its elements may be null, as with item_subtypes, so check at both levels.
    /// </summary>
    [Key] public string?[]? specific_march_intents;
    [Key] public string?[]? item_subtypes;
}
