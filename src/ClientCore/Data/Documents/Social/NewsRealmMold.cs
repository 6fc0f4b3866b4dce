/*
 * Ties news to one realm, which it names by id only.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("news_realm", Runtime = typeof(NewsRealm))]
public partial class NewsRealmMold : ServerGameMold
{
    [Key(Lenient | Quiet)] public long realm;
}
