/*
 * Wraps a single nullable text, used as an element of NewsContentMold.bullets.
 */
namespace Solvane.GameModel.Data;

[Document("news_content_bullet", Runtime = typeof(NewsContentBullet))]
public partial class NewsContentBulletMold : JsonGameMold
{
    [Key] public string? text;
}
