namespace Solvane.ClientFramework.Utils;

/// <summary>Hears how many bytes have arrived, on the thread that reads them.</summary>
public interface IStreamProgress
{
    void UpdateProgress(long bytesReceived, long totalBytes);
}
