namespace Solvane.ClientFramework.Net;

/// <summary>Groups error codes by how the client deals with them.</summary>
public static class ErrorUtils
{
    /// <summary>The command is tried again rather than given up.</summary>
    public static bool IsRetryError(int code) => (Error)code is Error.NetworkError or Error.RetryRequest;

    /// <summary>The client handles the failure itself, without a desync.</summary>
    public static bool IsClientSafeError(int code) => code is
        10005 or (>= 10008 and <= 10014) or (>= 10016 and <= 10018) or (>= 10021 and <= 10024) or (>= 10027 and <= 10032)
        or (>= 10051 and <= 10053) or 10095 || IsMarchError(code);

    public static bool IsDesyncError(int code) => !IsRetryError(code) && !IsClientSafeError(code);

    public static bool IsHttpError(int code) => code is 400 or 401 or 403 or 404 or 500 or 503 or 504;

    public static bool IsMarchError(int code) => code is >= 10100 and <= 10199;

    /// <summary>The player is directed to the support.</summary>
    public static bool IsSupportError(int code) => (Error)code is
        Error.PlayerError or Error.Suspended or Error.ClientSteamNotConnected or Error.ClientEpicNotConnected
        or Error.NetworkError or Error.NoRealmAvailable or Error.PlayerStuckOnline;

    /// <summary>Why a file could not be saved; none when it was.</summary>
    public static Error GetError(FileSaveResult result) => result switch
    {
        FileSaveResult.Success => Error.None,
        FileSaveResult.MissingPermission => Error.ClientIOPermissionFailure,
        FileSaveResult.NoDiskSpace => Error.ClientIODiskSpaceFailure,
        _ => Error.ClientIOGenericFailure,
    };

    /// <summary>The known code of this number; an unknown one counts as fatal.</summary>
    public static Error GetError(int code)
    {
        if (Enum.IsDefined((Error)code))
            return (Error)code;
        FrameworkLogger.Warning($"Missing Error Enum Value: {code}");
        return Error.FatalSyncError;
    }
}
