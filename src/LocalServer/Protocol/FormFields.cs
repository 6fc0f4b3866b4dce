using Microsoft.AspNetCore.Http;
using HttpRequest = Microsoft.AspNetCore.Http.HttpRequest;

namespace Solvane.LocalServer.Protocol;

internal static class FormFields
{
    /// <summary>What somebody has sent with a form; nothing when it is no form, in unknown letters, or has more fields than any.</summary>
    public static async Task<IFormCollection> ReadFieldsAsync(this HttpRequest request)
    {
        try
        {
            return request.HasFormContentType ? await request.ReadFormAsync() : FormCollection.Empty;
        }
        catch (Exception fault) when (fault is InvalidDataException or NotSupportedException)
        {
            return FormCollection.Empty;
        }
        catch (IOException fault) when (fault is not BadHttpRequestException)
        {
            throw new BadHttpRequestException("The form ends too early.", fault);
        }
    }
}
