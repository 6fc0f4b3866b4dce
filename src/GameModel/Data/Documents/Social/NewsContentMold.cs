/*
 * Models one block of a news item, with optional subheader and text beside an array of bullets.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("news_content", Runtime = typeof(NewsContent))]
public partial class NewsContentMold : JsonGameMold
{
    [Key] public NewsContentBulletMold[]? bullets;
    [Key(Lenient | Quiet)] public string? text;
    [Key(Lenient | Quiet)] public string? subheader;
}
