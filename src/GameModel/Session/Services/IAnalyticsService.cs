/*
 * Declares two analytics calls that take no arguments and report no result.
 */
namespace Solvane.GameModel.Session;

public interface IAnalyticsService
{
    void SendAccountNoDevice();

    void ResetStates();
}
