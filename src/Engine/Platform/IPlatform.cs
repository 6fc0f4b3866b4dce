namespace Solvane.Engine.Platform;

/// <summary>The devices of one machine. The engine reaches them only through this.</summary>
public interface IPlatform
{
    IDisplay Display { get; }

    IInputDevice Input { get; }

    ISoundDevice Sound { get; }

    IClock Clock { get; }
}
