namespace Solvane.Widgets;

/// <summary>An ally has won a cache for everyone.</summary>
public sealed class CacheReceivedToastPanel : WordedToastPanel
{
    public override bool CanBeLeftOut => true;

    /// <summary>Puts it into words at once: while the toast waits, further caches may join this one, and then it knows no sender.</summary>
    public void Init(Cache cache) => Enqueue(new ToastSpec(
        // Those that arrive together are a stack already.
        cache.SourcePlayerName.Length == 0
            ? LanguageContext.GetText("alliance_cache_received")
            : LanguageContext.GetText("alliance_toast_cache_received_title",
                TextUtils.AddBoldTags(Label.Escape(Player.GetDisplayName(cache.SourcePlayerName) ?? ""))),
        LanguageContext.GetText("alliance_toast_cache_received_message", LanguageContext.GetServerLanguageEntry(cache.Name)),
        SpriteUtils.GetCacheSpriteName(cache.subtype)));
}
