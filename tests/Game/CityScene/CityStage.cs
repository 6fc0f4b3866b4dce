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

    public void Dispose()
    {
        Host.Dispose();
        LanguageContext.Instance.UnloadLanguages();
    }
}
