/*
 * Describes a tab of the premium shop for the client: its name, priority, panel type and the
 * purchase types listed for it.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("premium_shop_tab", Client = true)]
public partial class PremiumShopTabClient : ClientGameMold
{
    [Key] public int priority;
    [Key(Lenient)] public bool include_all;
    [Key] public TranslateEntryClient? tab_name;
    [Key] public int panel_type;
    [Key] public int[]? purchase_types;
    [Key(Lenient)] public bool hidden;
    [Key] public string? video_ad_placement;
}
