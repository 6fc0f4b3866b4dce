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

    public void Execute(LoadingStateData state) => service.Start(isReady =>
    {
        if (isReady)
            SignIn(Complete);
        else
            Complete();
    });

    /// <summary>Signs the player in before the game begins, where that needs no question.</summary>
    protected virtual void SignIn(Action finished) => finished();

    private void Complete() => LoadingComplete?.Invoke();
}

public sealed class FacebookInitProcess() : SignInProcess(FacebookLibrary.Instance);

public sealed class GooglePlayGamesInitProcess() : SignInProcess(GooglePlayLibrary.Instance)
{
    protected override void SignIn(Action finished)
    {
        if (GooglePlayLibrary.Instance.IsAuthenticated)
        {
            finished();
            return;
        }

        GooglePlayLibrary.Instance.Authenticate(quietly: true, status =>
        {
            if (status != GooglePlaySignInStatus.Success)
                Report(status);
            // Developers sign in by hand, as their builds are unknown there.
            if (status == GooglePlaySignInStatus.Success || !GameClient.IsDevEnvironment())
                finished();
            else
                GooglePlayLibrary.Instance.Authenticate(quietly: false, byHand =>
                {
                    if (byHand != GooglePlaySignInStatus.Success)
                        Report(byHand);
                    finished();
                });
        });
    }

    private static void Report(GooglePlaySignInStatus status)
    {
        string report = "Unable to authenticate GooglePlayGames: " + status;
        LogUtils.LogWarning(report);
        KelmLogger.Log(report, LogLevel.Warning, KelmCategory.Social);
    }
}

public sealed class SteamInitProcess() : SignInProcess(new StandInService("Steam sign-in"));
