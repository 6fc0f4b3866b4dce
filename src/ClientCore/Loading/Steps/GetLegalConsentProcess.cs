/*
 * Lets loading go on when consent is already there or no provider is set, and otherwise asks for
 * it and completes on the provider's event.
 */
namespace Solvane.ClientCore.Loading;

/// <summary>Waits until the player has accepted the terms.</summary>
public sealed class GetLegalConsentProcess : AbstractLoadingProcess
{
    private ILegalConsentProvider? provider;

    public override LoadingState State => LoadingState.GetLegalConsent;

    public override void Execute(LoadingStateData state)
    {
        provider = state.GameManager.GetLegalConsentProvider();
        if (provider == null)
            LogUtils.LogWarning("No legal consent provider set, unable to request legal consent. Continuing...");
        // Without a provider the left side is null, and null != false is true, so loading goes on;
        // a plain false alone leads to the request.
        if (provider?.HasLegalConsent() != false)
        {
            Complete();
            return;
        }

        provider.LegalConsentProvided += Complete;
        provider.RequestConsent();
    }

    protected override void Cleanup()
    {
        if (provider != null)
            provider.LegalConsentProvided -= Complete;
    }
}
