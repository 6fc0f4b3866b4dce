namespace Solvane.Packages.SignIn;

/// <summary>What a sign-in allows the game to ask.</summary>
/// <param name="Text">The secret itself.</param>
/// <param name="Permissions">What the player has agreed to.</param>
/// <param name="AccountId">Who has signed in; null when that is not known.</param>
public sealed record FacebookToken(string Text, IReadOnlyList<string> Permissions, string? AccountId = null);

/// <summary>How a request to the service ended.</summary>
/// <param name="Error">Null when there was none.</param>
/// <param name="Cancelled">The player did not want to.</param>
/// <param name="RawResult">The answer as it came.</param>
/// <param name="AccessToken">The token of a sign-in.</param>
public sealed record FacebookResult(string? Error, bool Cancelled = false, string? RawResult = null, FacebookToken? AccessToken = null);

/// <summary>The service that knows the player's friends. Its answers come on the main thread, in a later frame.</summary>
public abstract class FacebookLibrary() : OutsideService("Facebook")
{
    /// <summary>The library of this program; without any there is a stand-in that reaches nobody.</summary>
    public static FacebookLibrary Instance { get; set; } = new AbsentFacebook();

    /// <summary>Null while nobody is signed in.</summary>
    public FacebookToken? CurrentAccessToken { get; protected set; }

    public virtual bool IsLoggedIn => IsReady && CurrentAccessToken != null;

    /// <summary>Whether it shows friends as they look there.</summary>
    public virtual bool HasPictures => false;

    public abstract void LogIn(IReadOnlyList<string> permissions, Action<FacebookResult> finished);

    public virtual void LogOut() => CurrentAccessToken = null;

    public abstract void RefreshAccessToken(Action<FacebookResult> finished);

    /// <summary>Asks the service for something by its path.</summary>
    public virtual void Request(string path, string method, Action<FacebookResult> finished) =>
        MessageQueue.InvokeAction(() => finished(new FacebookResult("This build cannot ask the service.")));

    /// <summary>Keeps the token of a sign-in that went another way.</summary>
    public virtual void TakeToken(string? token, string? accountId)
    {
    }

    private sealed class AbsentFacebook : FacebookLibrary
    {
        public override void LogIn(IReadOnlyList<string> permissions, Action<FacebookResult> finished) => Refuse(finished);

        public override void RefreshAccessToken(Action<FacebookResult> finished) => Refuse(finished);

        protected override void OnStart(Action<bool> finished) => finished(false);

        private static void Refuse(Action<FacebookResult> finished) =>
            MessageQueue.InvokeAction(() => finished(new FacebookResult("The service is not part of this build.")));
    }
}
