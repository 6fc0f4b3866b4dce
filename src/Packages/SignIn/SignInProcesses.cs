namespace Solvane.Packages.SignIn;

/// <summary>Starts a sign-in service while the game loads. The game goes on whether or not it is there.</summary>
public abstract class SignInProcess(OutsideService service) : ISDKInitProcess
{
    public event Action? LoadingComplete;

    /// <summary>A service that does not start is no reason to stop.</summary>
    public event Action? LoadingAborted
    {
        add { }
        remove { }
    }

    public void Execute(LoadingStateData state) => service.Start(_ => LoadingComplete?.Invoke());
}

public sealed class FacebookInitProcess() : SignInProcess(FacebookLibrary.Instance);

public sealed class GooglePlayGamesInitProcess() : SignInProcess(new StandInService("Google Play Games sign-in"));

public sealed class SteamInitProcess() : SignInProcess(new StandInService("Steam sign-in"));
