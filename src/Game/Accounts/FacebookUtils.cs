/*
 * Loads the pictures of the player's Facebook friends into a shared cache and tells the handlers
 * that wait for them. RetrieveFriendImages asks for the first page through the library; ReadPages
 * then follows the links to further pages, and HandlePictures starts a download for each complete
 * entry. A finished download is cached and then passed to the handlers of its request. Callers
 * share one request until its first page is answered; after that a new one may run beside it.
 */
namespace Solvane.Game.Accounts;

/// <summary>The pictures that friends have where they are known from, kept for the whole run.</summary>
public static class FacebookUtils
{
    private const string PictureQuery = "?fields=picture&limit=100";
    private const int StallSeconds = 30;

    private static readonly Dictionary<string, Texture> friendImageCache = new(StringComparer.Ordinal);

    private static FacebookFriendPictureRequest? friendPictureRequests;

    /// <summary>
    /// Null for a null id, which the dictionary would not accept as a key, and for a picture that
    /// has not been loaded.
    /// </summary>
    public static Texture? GetUserTexture(string? userId) => userId == null ? null : friendImageCache.GetValueOrDefault(userId);

    public static void AddTextureToCache(string userId, Texture texture) => friendImageCache[userId] = texture;

    /// <summary>Fetches the pictures of all friends; the handler hears of each.</summary>
    public static void RetrieveFriendImages(FriendPictureHandler handler)
    {
        // Must come before the handler is added: without a login RetrieveFriends sends nothing, so
        // the request would stay in progress with no reply to end it.
        if (!FacebookLibrary.Instance.IsLoggedIn)
            return;
        friendPictureRequests ??= new FacebookFriendPictureRequest();
        bool isNew = friendPictureRequests.TryBeginRequest(handler, () => RetrieveFriends(PictureQuery, ReadFirstPage));
        LogUtils.Log(
            isNew ? "Started new request for Facebook friend pictures" : "Did not start new Facebook friends request but added listener");
    }

    public static void RetrieveFriends(string extraQueryParams, Action<FacebookResult> finished)
    {
        if (FacebookLibrary.Instance.IsLoggedIn)
            FacebookLibrary.Instance.Request("/me/friends" + extraQueryParams, "GET", finished);
    }

    private static void ReadFirstPage(FacebookResult result)
    {
        FacebookFriendPictureRequest request = friendPictureRequests!;
        // Cleared on success and on error alike, so the next caller begins a new request and does
        // not join one whose first pictures it may have missed. The local reference keeps the
        // handlers for the pages still to come.
        friendPictureRequests = null;
        if (string.IsNullOrEmpty(result.Error))
            Routiner.Start(ReadPages(result.RawResult, request));
        else
            LogUtils.Log($"Something went wrong [error={result.Error}]");
    }

    /// <summary>A page that does not come is the last one.</summary>
    private static IEnumerator<Wait> ReadPages(string? text, FacebookFriendPictureRequest request)
    {
        // With 250 friends in full pages of 100 this runs three times: once on the text from the
        // library and twice on pages fetched by their links.
        while (JsonUtils.ConvertToJsonData(text) is { IsObject: true } page)
        {
            HandlePictures(page["data"], request);
            if (page["paging"].Get("next").GetString(warn: false) is not { Length: > 0 } next || !OuterAddress.IsOnTheWeb(next))
                yield break;
            using var web = new WebRequest("GET", next) { StallSeconds = StallSeconds };
            web.Send();
            yield return Wait.For(web);
            if (web.Result != WebResult.Success)
            {
                LogUtils.Log(web.Error);
                yield break;
            }

            text = FileUtils.DefaultEncoding.GetString(web.Data ?? []);
        }
    }

    private static void HandlePictures(JsonData? friends, FacebookFriendPictureRequest request)
    {
        foreach (JsonData? friend in friends is { IsArray: true } ? friends.Items : [])
        {
            string? id = friend.Get("id").GetString(warn: false);
            string? url = friend.Get("picture").Get("data").Get("url").GetString(warn: false);
            // An entry without an id or address is skipped and the rest go on. Downloads are not
            // waited for, so handlers may hear of friends in any order.
            if (string.IsNullOrEmpty(id) || string.IsNullOrEmpty(url))
                LogUtils.Log($"Missing data [pictureData={id}]");
            else
                Routiner.Start(Download(id, url, request));
        }
    }

    private static IEnumerator<Wait> Download(string id, string url, FacebookFriendPictureRequest request)
    {
        var picture = new CachedWWW(url);
        yield return Wait.For(Routiner.Start(picture.GetCachedTexture())!);
        if (picture.Texture is not { } texture)
            yield break;
        // Cached before Fire, so that a handler can already find the picture through
        // GetUserTexture.
        AddTextureToCache(id, texture);
        request.Fire(id, texture);
    }
}
