namespace Solvane.Game.Tests.CityScene;

/// <summary>A grown city with its HUD, without a screen and a server.</summary>
public sealed class CityStage : IDisposable
{
    public CityStage()
    {
        Host = HeadlessHost.Start(content: Repository.Content);
        Scenes.Load("GalleryCity");
        Host.Run(0.5f);
    }

    public HeadlessHost Host { get; }

    public Camera Camera => Camera.Main!;

    public CitySelection Selection => CitySelectionController.GetSelectionController()!.GetCurrentSelection();

    /// <summary>The selected plot; null when nothing is selected.</summary>
    public string? Selected => (Selection.GetSlotInstance() as SlotInstance)?.Object.Name;

    public City City => Player.GetCurrentHome()!;

    /// <summary>What stands on the plot of that name.</summary>
    public Structure On(string plot) => City.GetStructureBySlot(Host.Find(plot).Get<SlotInstance>()!)!;

    /// <summary>The second half of a double click comes to the same place, whatever is there by now.</summary>
    public void ClickAgain()
    {
        Host.Run(0.1f);
        Host.Platform.Input.Press(PointerButton.Left);
        Host.Step();
        Host.Platform.Input.Release(PointerButton.Left);
        Host.Step();
    }

    public void Dispose()
    {
        Host.Dispose();
        ShippedTexts.Unload();
    }
}
