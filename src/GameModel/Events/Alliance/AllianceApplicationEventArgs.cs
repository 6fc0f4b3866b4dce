/*
 * Reports a change to an alliance application; the base event type is fixed to Application, so
 * handlers tell the cases apart by applicationEventType.
 */
namespace Solvane.GameModel.Events;

public enum AllianceApplicationEventType
{
    Submitted = 0,
    Declined = 1,
    Remove = 2,
}

public sealed class AllianceApplicationEventArgs(
    Alliance? alliance,
    AllianceApplication? allianceApplication,
    AllianceApplicationEventType applicationEventType) : AllianceEventArgs(alliance, AllianceEventType.Application)
{
    public readonly AllianceApplication? allianceApplication = allianceApplication;
    public readonly AllianceApplicationEventType applicationEventType = applicationEventType;
}
