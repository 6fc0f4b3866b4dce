/*
 * Reports one step in the life of a city buff: which city, which buff, and whether it was added,
 * extended, removed, or confirmed or failed by the server.
 */
namespace Solvane.GameModel.Events;

public enum CityBuffEventType : byte
{
    Add = 0,
    AddDuration = 1,
    Remove = 2,
    ServerConfirm = 3,
    ServerFail = 4,
}

public enum CityBuffType : byte
{
    Shield = 0,
    AntiScout = 1,
    FakeArmy = 2,
}

public sealed class CityBuffEventArgs(City city, CityBuffType cityBuffType, CityBuffEventType cityBuffEventType) : EventArgs
{
    public readonly City city = city;

    public CityBuffType CityBuffType { get; } = cityBuffType;

    public CityBuffEventType CityBuffEventType { get; } = cityBuffEventType;
}
