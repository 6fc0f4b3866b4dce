/*
 * Holds the client's view of a location: category, group, description and size. LocationMold uses
 * the same document name for the runtime side.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("location", Client = true)]
public partial class LocationClient : ClientGameMold
{
    [Key] public LocationCategoryClient? category;
    [Key] public TranslateEntryClient? description;
    [Key] public LocationGroupClient? group;
    /// <summary>
    /// Width and height are 0 when unset, so test for that before dividing by them.
    /// </summary>
    [Key(Lenient | Quiet)] public int width;
    [Key(Lenient | Quiet)] public int height;
}
