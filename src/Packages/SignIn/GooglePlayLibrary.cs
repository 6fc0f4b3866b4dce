namespace Solvane.Packages.SignIn;

public enum GooglePlaySignInStatus
{
    Success = 0,
    InternalError = 1,
    Canceled = 2,
}

/// <summary>The account of a player's device. Its answers come on the main thread.</summary>
public abstract class GooglePlayLibrary() : OutsideService("Google Play Games")
{
    /// <summary>The library of this program; without any there is a stand-in that is never ready.</summary>
    public static GooglePlayLibrary Instance { get; set; } = new AbsentGooglePlay();

    public abstract bool IsAuthenticated { get; }

    /// <param name="quietly">Without asking the player.</param>
    /// <param name="finished">Hears how it went.</param>
    public abstract void Authenticate(bool quietly, Action<GooglePlaySignInStatus> finished);

    /// <summary>Asks for a code with which the game's server can see who the player is.</summary>
    public abstract void RequestServerSideAccess(string webClientId, bool forceRefreshToken, Action<string?> finished);

    private sealed class AbsentGooglePlay : GooglePlayLibrary
    {
        public override bool IsAuthenticated => false;

        public override void Authenticate(bool quietly, Action<GooglePlaySignInStatus> finished) =>
            MessageQueue.InvokeAction(() => finished(GooglePlaySignInStatus.InternalError));

        public override void RequestServerSideAccess(string webClientId, bool forceRefreshToken, Action<string?> finished) =>
            MessageQueue.InvokeAction(() => finished(null));

        protected override void OnStart(Action<bool> finished)
        {
            LogUtils.Log("Google Play Games sign-in is not part of this build; a stand-in answers that it is not there.");
            finished(false);
        }
    }
}
