/*
 * Leads the player through both consent steps and stores the answers in StoredSettings.
 * RequestConsent shows the terms; accepting them stores that answer and opens the second panel,
 * whose answer goes to Grant. Only Grant writes the version on which HasLegalConsent depends, so a
 * first-time player who quits between the steps still counts as not having consented.
 */
namespace Solvane.Game.Legal;

/// <summary>Asks the player at the first start, in two steps, and keeps the answers on the device.</summary>
public sealed class SolvaneConsentProvider : EngineLegalConsentProvider
{
    /// <summary>Players who have answered an older window are asked again, since it asked for less.</summary>
    internal const int ConsentVersion = 2;

    [Wired] private LegalConsentPanel panelTemplate = null!;
    [Wired] private LegalConsentAgePanel agePanelTemplate = null!;

    public override int GetLegalConsentVersion() => StoredSettings.ConsentVersion.Value;

    /// <summary>
    /// A stored version of 1 gives false, 2 or more gives true.
    /// </summary>
    public override bool HasLegalConsent() => GetLegalConsentVersion() >= ConsentVersion;

    /// <summary>
    /// The version is checked too, because TermsAccepted is already true after the first step
    /// alone.
    /// </summary>
    public override bool HasDataTracking() => HasLegalConsent() && StoredSettings.TermsAccepted.Value;

    public override bool HasAdTracking() => HasLegalConsent() && StoredSettings.AdTrackingAllowed.Value;

    public override bool HasAgeProvided() => StoredSettings.Age.IsStored;

    public override int GetAgeProvided() => StoredSettings.Age.Value;

    public override void RequestConsent() => Show(panelTemplate).Accepted += OnTermsAccepted;

    public void RequestAgeConsent() => Show(agePanelTemplate).Accepted += Grant;

    public void OnTermsAccepted()
    {
        StoredSettings.TermsAccepted.Value = true;
        RequestAgeConsent();
    }

    public override void Grant(LegalConsentInfo consent)
    {
        StoredSettings.ConsentVersion.Value = ConsentVersion;
        StoredSettings.TermsAccepted.Value = consent.dataTracking;
        StoredSettings.AdTrackingAllowed.Value = consent.adTracking;
        StoredSettings.Age.Value = consent.age;
        // Fired last, so that listeners find all the answers stored.
        FireConsentProvidedEvents();
    }

    public override void RevokeConsent()
    {
        StoredSettings.ConsentVersion.Clear();
        StoredSettings.TermsAccepted.Clear();
        StoredSettings.AdTrackingAllowed.Clear();
        StoredSettings.Age.Clear();
        // Listeners are told only after the settings have been cleared.
        FireConsentRevokedEvents();
    }

    /// <summary>
    /// Each request gets its own clone, so no subscriber of an earlier panel is left on it. The
    /// callers subscribe after the panel is shown, which is early enough because Accepted is raised
    /// by a click.
    /// </summary>
    private static T Show<T>(T template)
        where T : WindowPanel
    {
        T panel = SceneObject.Clone(template, CoreCanvasScene.Current!.GetLayerTransform(SceneCanvasGroupLayer.Window));
        ActivityManager.Show(panel, false);
        return panel;
    }
}
