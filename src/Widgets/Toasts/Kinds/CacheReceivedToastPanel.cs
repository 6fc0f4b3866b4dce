namespace Solvane.Widgets;

/// <summary>An ally has won a cache for everyone.</summary>
public sealed class CacheReceivedToastPanel : QueuedToastPanel<Cache>
{
    public void Init(Cache cache) => Enqueue(cache);

    protected override void SetDetails(Cache cache) => Show(new ToastSpec(
        LanguageContext.GetText("alliance_toast_cache_received_title", TextUtils.AddBoldTags(Label.Escape(Player.GetDisplayName(cache.SourcePlayerName) ?? ""))),
        LanguageContext.GetText("alliance_toast_cache_received_message", LanguageContext.GetServerLanguageEntry(cache.Name)),
        SpriteUtils.GetCacheSpriteName(cache.subtype)));
}
