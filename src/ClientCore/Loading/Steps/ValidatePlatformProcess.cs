namespace Solvane.ClientCore.Loading;

/// <summary>Makes sure that a platform's own player and the game's are the same, and links them if they are not yet linked.</summary>
public sealed class ValidatePlatformProcess : AbstractLoadingProcess
{
    public override LoadingState State => LoadingState.ValidatePlatform;

    public override int MaxRetries => 1;

    public override void Execute(LoadingStateData state)
    {
        if (state.Player is not { } player)
        {
            Fail("Player null in ValidatePlatformProcess");
            return;
        }

        IReadOnlyList<IPlatformProvider> providers = state.GameManager.GetGameInformationProvider()!.GetPlatformProviders();
        if (!providers.All(one => one.ValidatePlatformId(state.PlatformUserData, player)))
        {
            state.GameManager.GetNetworkHandler().ConnectionHandler.DisableTcp();
            state.StartOver();
            return;
        }

        if (!providers.Any(one => one.AttemptAccountLink(OnLinked, state.PlatformUserData, player)))
            Complete();
    }

    private void OnLinked(bool linked)
    {
        if (linked)
            Complete();
        else
            Abort();
    }
}
