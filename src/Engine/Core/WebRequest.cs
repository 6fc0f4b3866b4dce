namespace Solvane.Engine;

/// <summary>One HTTP request. Its answer is whole in memory once it is done.</summary>
public sealed class WebRequest(string method, string address) : IOperation, IDisposable
{
    public string Method { get; } = method;

    public string Address { get; } = address;

    public byte[]? Body { get; set; }

    public string? ContentType { get; set; }

    /// <summary>Headers to send.</summary>
    public Headers Headers { get; } = new();

    /// <summary>Headers of the answer.</summary>
    public Headers AnswerHeaders { get; } = new();

    /// <summary>Gives up after so many seconds without any progress; 0 waits for ever.</summary>
    public float StallSeconds { get; set; }

    /// <summary>Bytes received so far.</summary>
    public long Received { get; private set; }

    public WebResult Result { get; private set; }

    /// <summary>The answer's status code, 0 without an answer.</summary>
    public int Code { get; private set; }

    public string Error { get; private set; } = "";

    public byte[]? Data { get; private set; }

    public bool IsDone { get; private set; }

    public float Progress { get; private set; }

    public void Send() => Fail("Not connected.");

    public void Abort() => Fail("Aborted.");

    public void Dispose()
    {
    }

    private void Fail(string error)
    {
        if (IsDone)
            return;
        Error = error;
        Result = WebResult.ConnectionError;
        IsDone = true;
    }
}
