/*
 * Keeps a creator for each registered kind of account and makes linkers and unlinkers through it.
 * RegisterAll fills the shared Instance and has to run before the first lookup, as a lookup
 * registers nothing by itself. GetSocialLinker and GetSocialUnlinker then find the creator by its
 * type and pass the callbacks on. For a type that is not registered they log an error and return
 * null.
 */
namespace Solvane.Game.Accounts;

/// <summary>The kinds of accounts that this program can link.</summary>
public sealed class SocialLinkFactory
{
    /// <summary>
    /// Holds at most one creator per type, since AddSocialLinkerCreator is the only place that adds
    /// and it checks first.
    /// </summary>
    private readonly List<ISocialLinkCreator> creators = [];

    public static SocialLinkFactory Instance { get; } = new();

    /// <summary>Makes all kinds known, once in a run.</summary>
    public static void RegisterAll()
    {
        // Further creators must be added after this call, because a single one in the list makes
        // it return at once.
        if (Instance.creators.Count > 0)
            return;
        // The lambdas run only when a link or unlink is asked for, and each run makes a new object
        // with the callbacks of that call.
        Add(SocialLinkType.FacebookMobile, (ok, error, cancel) => new FacebookMobileLinker(ok, error, cancel),
            (ok, error) => new FacebookMobileUnlinker(ok, error));
        Add(SocialLinkType.FacebookCloud, (ok, error, cancel) => new FacebookCloudLinker(ok, error, cancel),
            (ok, error) => new FacebookCloudUnlinker(ok, error));
        Add(SocialLinkType.FacebookStandalone, (ok, error, cancel) => new FacebookPCLinker(ok, error, cancel),
            (ok, error) => new FacebookPCUnlinker(ok, error));
        Add(SocialLinkType.Steam, (ok, error, cancel) => new SteamPCLinker(ok, error, cancel),
            (ok, error) => new SteamPCUnlinker(ok, error));
        Add(SocialLinkType.Amazon, (ok, error, cancel) => new AmazonLoginLinker(ok, error, cancel),
            (ok, error) => new AmazonLoginUnlinker(ok, error));
        Add(SocialLinkType.GooglePlayMobile, (ok, error, cancel) => new GooglePlayMobileLinker(ok, error, cancel),
            (ok, error) => new GooglePlayMobileUnlinker(ok, error));
        Add(SocialLinkType.GooglePlayStandalone, (ok, error, cancel) => new GooglePlayPCLinker(ok, error, cancel),
            (ok, error) => new GooglePlayPCUnlinker(ok, error));
        Add(SocialLinkType.Apple, (ok, error, cancel) => new AppleLinker(ok, error, cancel), (ok, error) => new AppleUnlinker(ok, error));
        Add(SocialLinkType.GameCenter, (ok, error, cancel) => new GameCenterLinker(ok, error, cancel),
            (ok, error) => new GameCenterUnlinker(ok, error));
        Add(SocialLinkType.Tarnwick, (ok, error, cancel) => new TarnwickOidcLinker(ok, error, cancel),
            (ok, error) => new TarnwickUnlinker(ok, error));

        static void Add(SocialLinkType type, SocialLinkCreateDelegate link, SocialUnlinkCreateDelegate unlink) =>
            Instance.AddSocialLinkerCreator(new SocialLinkCreator(type, link, unlink));
    }

    /// <summary>The first creator of a kind stays.</summary>
    public void AddSocialLinkerCreator(ISocialLinkCreator creator)
    {
        // A duplicate is logged and dropped, and the caller gets no sign of it.
        if (GetCreator(creator.GetLinkType()) != null)
            LogUtils.LogError("SOCIAL: This link creator already exists for: " + creator.GetLinkType());
        else
            creators.Add(creator);
    }

    /// <summary>
    /// Null when the type is not registered; both the duplicate check and the lookups rely on that.
    /// </summary>
    public ISocialLinkCreator? GetCreator(SocialLinkType socialType) => creators.Find(one => one.GetLinkType() == socialType);

    public SocialLinker? GetSocialLinker(SocialLinkType socialType, Action? onSuccess, Action? onError, Action? onCancelled)
    {
        // SocialLinkType.Epic, for one, is not among the kinds that RegisterAll adds. Unless a
        // creator was added for it separately, asking for it gives null, and none of the callbacks
        // is called.
        if (GetCreator(socialType) is { } creator)
            return creator.CreateSocialLinker(onSuccess, onError, onCancelled);
        LogUtils.LogError("SOCIAL: No link creator found for: " + socialType);
        return null;
    }

    public SocialUnlinker? GetSocialUnlinker(SocialLinkType socialType, Action? onSuccess, Action? onError)
    {
        // Uses the same creator as linking does, so one registration covers both directions.
        if (GetCreator(socialType) is { } creator)
            return creator.CreateSocialUnlinker(onSuccess, onError);
        LogUtils.LogError("SOCIAL: No unlink creator found for: " + socialType);
        return null;
    }
}
