namespace Solvane.ClientCore.Session;

/// <summary>What the player has agreed to.</summary>
public sealed record LegalConsentInfo(bool adTracking, bool dataTracking, bool ageProvided, int age);

/// <summary>Asks whether the player has accepted the terms, and tells when that happens.</summary>
public interface ILegalConsentProvider
{
    event Action? LegalConsentProvided;

    /// <summary>Starts to ask the player.</summary>
    void RequestConsent();

    void RevokeConsent();

    bool HasLegalConsent();

    bool HasAdTracking();

    bool HasAgeProvided();

    int GetAgeProvided();

    LegalConsentInfo GetLegalConsentInfo();
}
