namespace Solvane.ClientFramework.Utils;

public enum FileSaveResult
{
    Success = 0,
    Failed = 1,
    MissingPermission = 2,
    NoDiskSpace = 3,
}
