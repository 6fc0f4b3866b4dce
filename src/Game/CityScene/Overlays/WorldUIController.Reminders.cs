/*
 * Turns a reminder about a kind of building into a flashing pin. OnReminded looks up the panel for
 * that kind, collects its images and lets those with a listed name flash through IconFlash.
 */
namespace Solvane.Game.CityScene;

/// <content>What floats over a building flashes when the player is reminded of it.</content>
public sealed partial class WorldUIController
{
    private const float FlashSeconds = 0.3f;
    private const int Flashes = 4;

    private static readonly Colour flashColour = new(1, 0, 0);

    /// <summary>Of the pin over a building.</summary>
    private static readonly string[] flashingParts = ["icon", "pin"];

    private void OnReminded(StructureType type)
    {
        StructureWorldPanel? panel = type switch
        {
            StructureType.ResearchLab => GetResearchPanel(),
            StructureType.CommandPost => GetHeroPanel(),
            StructureType.SatelliteUplink => GetDronePanel(),
            _ => GetProductionStructureWorldPanel(type),
        };
        var images = new List<Image>();
        // Kinds without a panel leave the list empty, and nothing flashes.
        panel?.Object.GetAll(images, inactive: true);
        images.FindAll(image => flashingParts.Contains(image.Object.Name)).ForEach(IconFlash);
    }

    /// <summary>
    /// One pass takes 0.3 seconds to red and 0.3 back to white, so four take 2.4.
    /// </summary>
    private static void IconFlash(Image image) =>
        new Sequence().Append(image.ColourTo(flashColour, FlashSeconds))
            .Append(image.ColourTo(Colour.White, FlashSeconds)).Loops(Flashes).BindTo(image.Object);
}
