/*
 * Declares two calls without parameters or results, so callers learn no outcome.
 */
namespace Solvane.ClientCore.Session;

public interface IAnalyticsService
{
    void SendAccountNoDevice();

    void ResetStates();
}
