/*
 * Client-side half of the zone document, with translatable texts and a level range for display.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("zone", Client = true)]
public partial class ZoneClient : ClientGameMold
{
    [Key] public TranslateEntryClient? name;
    [Key] public TranslateEntryClient? nameDeterminer;
    [Key] public TranslateEntryClient? description;
    [Key] public int levelRangeMin;
    [Key] public int levelRangeMax;
    [Key(Lenient | Quiet)] public bool endGame;

    /// <summary>
    /// Carries the subtype over by hand after cloning, so that the copy can still be matched to its
    /// zone.
    /// </summary>
    partial void AfterClone(ZoneClient copy) => copy.subtype = subtype;
}
