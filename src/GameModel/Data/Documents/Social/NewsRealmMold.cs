/*
 * Ties a news item to one realm number, as an element of NewsMold.news_realms.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("news_realm", Runtime = typeof(NewsRealm))]
public partial class NewsRealmMold : ServerGameMold
{
    [Key(Lenient | Quiet)] public long realm;
}
