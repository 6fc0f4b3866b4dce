/*
 * Names the first obstacle AdManager finds to showing a video, or Available.
 */
namespace Solvane.Packages.Ads;

public enum VideoAdAvailability
{
    NotSupported = 0,
    NotInitialised = 1,
    NotAvailable = 2,
    PlacementCapped = 3,
    Available = 4,
}
