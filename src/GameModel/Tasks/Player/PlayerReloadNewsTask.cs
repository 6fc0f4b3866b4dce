namespace Solvane.GameModel.Tasks;

/// <summary>Fetches the news, as after the player has chosen another language.</summary>
public sealed class PlayerReloadNewsTask() : PlayerReloadTask("_news")
{
    protected override void Replace(Player player, JsonData? result)
    {
        if (this.GetList<News, NewsMold>(result.Get("_news")) is { } news)
            player.News = news;
    }
}
