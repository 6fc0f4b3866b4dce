namespace Solvane.Packages.SignIn;

public enum AppleCredentialState
{
    Revoked = 0,
    Authorized = 1,
    NotFound = 2,
    Transferred = 3,
}

[Flags]
public enum AppleLoginOptions
{
    None = 0,
    IncludeFullName = 1,
    IncludeEmail = 2,
}

public enum AppleAuthorizationError
{
    Unknown = 1000,
    Canceled = 1001,
    InvalidResponse = 1002,
    NotHandled = 1003,
    Failed = 1004,
}

public sealed record AppleError(AppleAuthorizationError Code, string Description, string? FailureReason);

/// <param name="UserId">Who has signed in.</param>
/// <param name="IdentityToken">Proves it to the game's server.</param>
public sealed record AppleCredential(string UserId, byte[]? IdentityToken);

/// <summary>The sign-in of the maker of some players' devices. Its answers come on the main thread.</summary>
public abstract class AppleLibrary() : OutsideService("Sign in with Apple")
{
    /// <summary>The library of this program; null where there is none.</summary>
    public static AppleLibrary? Instance { get; set; }

    /// <summary>Tells whether a player may still use an earlier sign-in.</summary>
    public abstract void GetCredentialState(string userId, Action<AppleCredentialState> known, Action<AppleError> failed);

    /// <summary>Asks the player to sign in; the credential is null when it is of another kind.</summary>
    public abstract void LogIn(AppleLoginOptions options, Action<AppleCredential?> signedIn, Action<AppleError> failed);
}
