/*
 * Maps subtypes to constructors, so that a client_action element becomes the class that fits it.
 * The private constructor fills the table once for the shared Instance, and CreateClientMold reads
 * it.
 */
namespace Solvane.GameModel.Data;

/// <summary>Makes the client action that a list element's subtype names.</summary>
public sealed class ClientActionFactory : IClientMoldFactory
{
    private readonly Dictionary<string, ClientMoldConstructor> constructors = [];

    private ClientActionFactory()
    {
        AddConstructor("show_wave_toast", () => new ShowWaveToastClientAction());
        AddConstructor("display_dialogue", () => new DisplayDialogueClientAction());
        // Makes the tutorial class, as the next subtype does; PlayAnimationClientAction answers to
        // "animation".
        AddConstructor("play_animation", () => new PlayTutorialAnimationClientAction());
        AddConstructor("play_tutorial_animation", () => new PlayTutorialAnimationClientAction());
        AddConstructor("animation", () => new PlayAnimationClientAction());
        AddConstructor("phase_change", () => new CarrierBattlePhaseChangeClientAction());
    }

    public static ClientActionFactory Instance { get; } = new();

    /// <summary>The first constructor of a subtype stays.</summary>
    public void AddConstructor(string subtype, ClientMoldConstructor constructor) => constructors.TryAdd(subtype, constructor);

    /// <summary>
    /// Ignores the type and looks only at the subtype, case-sensitively. An unregistered subtype
    /// gives null.
    /// </summary>
    public JsonGameMold? CreateClientMold(string type, string subtype) => constructors.GetValueOrDefault(subtype)?.Invoke();
}
