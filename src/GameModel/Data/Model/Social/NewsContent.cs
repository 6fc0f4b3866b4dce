/*
 * Holds one block of a news entry; text, subheader and bullets may each be absent.
 */
namespace Solvane.GameModel.Data;

public partial class NewsContent : GameData
{
    [From("bullets")] public readonly List<NewsContentBullet> bullets = [];
    [From("text")] public string? Text { get; set; }
    [From("subheader")] public string? Subheader { get; set; }
}
