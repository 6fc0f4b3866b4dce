namespace Solvane.ClientCore.Session;

/// <summary>The first scene's answer to who asks for consent. What waits for a kind of consent is called at each grant of it.</summary>
public abstract class EngineLegalConsentProvider : Component, ILegalConsentProvider
{
    private const int LastAgeOfChildren = 12;

    private event Action? DataTrackingProvided;

    private event Action? AdTrackingProvided;

    private event Action? AgeProvided;

    public event Action? LegalConsentProvided;

    public event Action? LegalConsentRevoked;

    private static EngineLegalConsentProvider? Current =>
        GameManager.Current?.GetLegalConsentProvider() is EngineLegalConsentProvider { IsDestroyed: false } provider
            ? provider
            : null;

    /// <summary>Calls now if the player lets data be tracked, and at each later grant.</summary>
    public static void OnDataTrackingConsent(Action callback)
    {
        if (Current is not { } provider)
            return;
        if (provider.HasDataTracking())
            callback();
        else
            provider.DataTrackingProvided += callback;
    }

    /// <summary>Calls now if the player allows ads that go by what is known of them, and at each later grant.</summary>
    public static void OnAdTrackingConsent(Action callback)
    {
        if (Current is not { } provider)
            return;
        if (provider.HasAdTracking())
            callback();
        else
            provider.AdTrackingProvided += callback;
    }

    /// <summary>Tells whether the player is above the age up to which special rules hold, as soon as an age is known.</summary>
    public static void OnAbove13AgeConsent(Action<bool> callback)
    {
        if (Current is not { } provider)
            return;
        if (provider.HasAgeProvided())
            Tell();
        else
            provider.AgeProvided += Tell;

        void Tell() => callback(provider.GetAgeProvided() > LastAgeOfChildren);
    }

    public static void OnConsentProvided(Action<LegalConsentInfo> callback)
    {
        if (Current is not { } provider)
            return;
        if (provider.HasLegalConsent())
            Tell();
        else
            provider.LegalConsentProvided += Tell;

        void Tell() => callback(provider.GetLegalConsentInfo());
    }

    public static LegalConsentInfo? GetCurrentConsent() => Current?.GetLegalConsentInfo();

    public virtual LegalConsentInfo GetLegalConsentInfo() => new(HasAdTracking(), HasDataTracking(), HasAgeProvided(), GetAgeProvided());

    public abstract int GetLegalConsentVersion();

    public abstract bool HasAdTracking();

    public abstract bool HasDataTracking();

    public abstract bool HasAgeProvided();

    public abstract bool HasLegalConsent();

    public abstract void RequestConsent();

    public abstract void RevokeConsent();

    public abstract int GetAgeProvided();

    /// <summary>Stores what the player has agreed to.</summary>
    public abstract void Grant(LegalConsentInfo consent);

    /// <summary>Called after a grant is stored.</summary>
    protected void FireConsentProvidedEvents()
    {
        if (HasDataTracking())
            DataTrackingProvided?.Invoke();
        if (HasAdTracking())
            AdTrackingProvided?.Invoke();
        if (HasAgeProvided())
            AgeProvided?.Invoke();
        LegalConsentProvided?.Invoke();
    }

    /// <summary>Called after the consent is forgotten.</summary>
    protected void FireConsentRevokedEvents() => LegalConsentRevoked?.Invoke();
}
