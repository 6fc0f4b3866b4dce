/*
 * Groups stat subtypes under a translatable title; the array's elements may be null.
 */
namespace Solvane.GameModel.Data;

[Document("march_carrier_stat_category", Client = true)]
public partial class MarchCarrierStatCategoryClient : ClientGameMold
{
    [Key] public TranslateEntryClient? title;
    [Key] public string?[]? stat_subtypes;
}
